import { type History, monthsEarlier, type PastTransaction } from '../money/history';
import { createPerson, onTrial, type Person } from './person';

/** Long names, a phone bill that grows each month, and a fee that repeats. */
const month = (monthsAgo: number): PastTransaction[] => [
  [1, -3120 - monthsAgo * 100, 'Noodle House', 'Restaurants'],
  [2, -1599, 'Streamline', 'Entertainment', true],
  [4, -8872, 'Saint Bartholomew Neighborhood Pharmacy', 'Health'],
  [5, -2785, 'Corner Market', 'Groceries'],
  [7, -(9450 - monthsAgo * 600), 'Talkline Mobile', 'Phone', true],
  [9, 162_500, 'Brightside Payroll', 'Income', true],
  [12, -(4890 + ((monthsAgo * 7) % 5) * 9000), 'The Copper Kettle Family Restaurant', 'Restaurants'],
  [16, -3000, 'Insufficient funds fee', 'Bank fees'],
  [19, -(118_000 - (monthsAgo ? 3000 : 0)), 'Oakview Apartments', 'Rent', true],
  [23, 162_500, 'Brightside Payroll', 'Income', true],
  [26, -999, 'Cloudshelf', 'Entertainment', true],
  [27, -1250, 'Morning Paper', 'Entertainment', true],
];

const halfYear: History = {
  opening: 90_000,
  days: 185,
  transactions: [0, 1, 2, 3, 4, 5].flatMap((monthsAgo) => monthsEarlier(monthsAgo, month(monthsAgo))),
};

const windfall: History = {
  opening: 25_000,
  days: 185,
  transactions: [[3, 21_435_000, 'Harbor Light Mutual Insurance', 'Deposit']],
};

const passed = { feed: true, 'feed-loader': true };

export const feedPeople = (): Person[] => [
  createPerson(
    'Has a card of every kind in the feed, 45 in all, and bookmarked 25 of them',
    'Odette Marlowe',
    {
      carouselsExplored: { ...passed, pfm: true },
      pfmDetails: { isOnboarded: true },
      checkingAccountsLinked: 2,
      money: { history: [halfYear, windfall] },
      feed: { cards: 45, bookmarked: 25 },
    },
  ),
  createPerson('Has a feed that is still being built, for half a minute', 'Tomas Weller', {
    carouselsExplored: passed,
    feed: { buildSeconds: 30 },
  }),
  createPerson('On a free trial, and has passed the explainer of the feed', 'Nadja Fenn', {
    ...onTrial(20),
    featuresExplored: { feed: true },
    carouselsExplored: passed,
  }),
  createPerson('Has spent $150 on shopping, where a month may cost $100', 'Mabel Thorne', {
    carouselsExplored: { ...passed, pfm: true },
    pfmDetails: { isOnboarded: true },
    money: {
      history: {
        opening: 80_000,
        days: 75,
        transactions: [
          [0, -9000, 'Northline Outfitters', 'Shopping'],
          [0, -6000, 'Northline Outfitters', 'Shopping'],
          [40, -5000, 'Northline Outfitters', 'Shopping'],
        ],
      },
    },
  }),
];
