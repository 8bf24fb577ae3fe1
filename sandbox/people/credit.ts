import { type CreditAccount, usualFile } from './creditFile';
import { createPerson, type Person } from './person';

const lenders = ['Motorway Finance', 'Campus Lending', 'Bright Loans', 'Quickcash', 'Homestead Mortgage'];

/** 40 loans of every size, some of them paid late. */
const manyLoans = Array.from({ length: 40 }, (_, index): CreditAccount => {
  const kind = (
    ['Automobile', 'Educational', 'Automobile', 'Educational', 'ConventionalRealEstateMortgage'] as const
  )[index % 5]!;
  const isHome = kind === 'ConventionalRealEstateMortgage';
  return {
    name: `${lenders[index % 5]} ${index + 1}`,
    kind,
    years: 1 + (index % 6),
    balance: (isHome ? 9_250_000 : 110_000) + index * 21_700,
    monthly: isHome ? 61_000 : 4200 + index * 300,
    ...(index % 4 === 0 && { late: { 2: '90', 3: '60', 4: '30', 9: '30' } }),
    ...(index === 7 && { late: { 1: 'CC', 2: '150', 3: '120', 5: 'N/A' } }),
    ...(index === 12 && { late: { 1: 'RF', 2: 'BR' } }),
  };
});

export const creditPeople = (): Person[] => [
  createPerson('A poor credit file: 40 loans, debts of every kind, 18 monthly reports', 'Gordon Pike', {
    signupDate: '2025-01-10',
    credit: {
      scores: [
        ...[498, 503, 511, 520, 514, 526, undefined, 541, 548, 552, 560, 558],
        ...[571, 577, 580, 566, 583, 590],
      ],
      accounts: [
        ...manyLoans,
        ...([
          {
            name: 'Northbank Rewards',
            kind: 'CreditCard',
            balance: 471_200,
            monthly: 14_000,
            limit: 500_000,
            years: 4,
          },
          {
            name: 'Corner Store Card',
            kind: 'CreditCard',
            balance: -3500,
            monthly: 0,
            limit: 50_000,
            years: 1,
          },
          {
            name: 'Outfitters Charge',
            kind: 'ChargeAccount',
            balance: 64_900,
            monthly: 6000,
            limit: 80_000,
            years: 3,
          },
          { name: 'First Card', kind: 'CreditCard', balance: 0, monthly: 0, years: 6, isClosed: true },
        ] satisfies CreditAccount[]),
      ],
      inquiries: [
        ...Array.from({ length: 11 }, (_, index): [string, string, number] => [
          lenders[index % 5]!,
          'Personal loan',
          20 + index * 31,
        ]),
      ],
      alerts: [
        [
          'accountPastDue',
          5,
          { creditorName: 'Quickcash 4', pastDueAmount: '$126', accountType: 'Personal loan' },
        ],
        ['newInquiry', 20, { creditorName: 'Motorway Finance' }],
        ['publicRecord', 64],
      ],
      collections: 4,
      publicRecords: 2,
    },
  }),
  createPerson('Has a first card since last month: the bureau knows too little for a score', 'Thea Lind', {
    credit: {
      scores: [],
      inquiries: [],
      alerts: [],
      accounts: [
        {
          name: 'Corner Store Card',
          kind: 'CreditCard',
          balance: 4000,
          monthly: 2500,
          limit: 30_000,
          years: 0.1,
        },
      ],
    },
  }),
  createPerson('The bureau has the credit score a minute after it was first asked for', 'Milo Hart', {
    credit: { ...usualFile, searchMs: 60_000 },
  }),
];
