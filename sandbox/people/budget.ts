import { type History, monthsEarlier, type PastTransaction } from '../money/history';
import { createPerson, type Person } from './person';

const twoMonths = (opening: number, month: PastTransaction[]): History => ({
  opening,
  days: 75,
  transactions: [...month, ...monthsEarlier(1, month)],
});

const everyday = twoMonths(120_000, [
  [0, -1849, 'Corner Market', 'Groceries'],
  [1, -3120, 'Noodle House', 'Restaurants'],
  [3, -5450, 'Metro Fuel', 'Transportation'],
  [4, -2899, 'Salon Verde', 'Personal care'],
  [5, -1599, 'Streamline', 'Entertainment', true],
  [7, -8872, 'Green Basket', 'Groceries'],
  [9, -4500, 'Dr. Hale', 'Health'],
  [12, 162_500, 'Brightside Payroll', 'Income', true],
  [14, -12_999, 'Northline Outfitters', 'Shopping'],
  [16, -6210, 'Corner Market', 'Groceries'],
  [18, -21_480, 'Skylark Airways', 'Travel'],
  [21, -7999, 'Tuesday Books', 'Education'],
  [23, -3675, 'Noodle House', 'Restaurants'],
  [26, 162_500, 'Brightside Payroll', 'Income', true],
]);

/** Leaves too little money for the next rent. */
const household = twoMonths(325_000, [
  [2, -3500, 'Overdraft fee', 'Bank fees'],
  [10, -8240, 'City Power', 'Utilities', true],
  [22, -4500, 'Talkline Mobile', 'Phone', true],
  [27, -118_000, 'Oakview Apartments', 'Rent', true],
]);

const reserve = twoMonths(80_000, [
  [6, -15_000, 'Evergreen Funds', 'Savings', true],
  [13, 20_000, 'Harper Family', 'Deposit'],
]);

const few = (transactions: PastTransaction[]): History => ({ opening: 40_000, days: 75, transactions });
const spending: PastTransaction[] = [
  [3, -2350, 'Noodle House', 'Restaurants'],
  [11, -4210, 'Metro Fuel', 'Transportation'],
  [17, -1899, 'Corner Market', 'Groceries'],
];

/** One user with a full budget, and one for each reason why the budget asks for another bank. */
export const budgetPeople = (): Person[] => [
  createPerson(
    'Has three banks and a budget in every category; the next rent overdraws an account',
    'Paige Rowan',
    {
      checkingAccountsLinked: 3,
      money: { history: [everyday, household, reserve] },
      carouselsExplored: { pfm: true },
      pfmDetails: { isOnboarded: true },
    },
  ),
  createPerson('Has next to no income on record: the budget asks for another bank', 'Otto Brand', {
    money: { history: few([[9, 45_000, 'Quickshift Jobs', 'Income'], ...spending]) },
  }),
  createPerson('Earns too little for a budget', 'Finn Adler', {
    money: {
      history: few([
        [9, 12_000, 'Quickshift Jobs', 'Income'],
        [24, 9500, 'Quickshift Jobs', 'Income'],
        ...spending,
      ]),
    },
  }),
  createPerson('Spends next to nothing on record: the budget asks for another bank', 'Wilma Grant', {
    money: {
      history: few([
        [5, 90_000, 'Brightside Payroll', 'Income'],
        [19, 90_000, 'Brightside Payroll', 'Income'],
        [8, -2350, 'Noodle House', 'Restaurants'],
      ]),
    },
  }),
];
