/** A past transaction of a linked bank account. `cents` is negative for money going out. */
export type PastTransaction = readonly [
  daysAgo: number,
  cents: number,
  name: string,
  category: string,
  isRecurring?: boolean,
];

const MONTH: PastTransaction[] = [
  [1, -1249, 'Corner Market', 'Groceries'],
  [2, -1599, 'Streamline', 'Entertainment', true],
  [3, -4210, 'Metro Fuel', 'Transportation'],
  [6, 142_500, 'Brightside Payroll', 'Income', true],
  [8, -2785, 'Noodle House', 'Restaurants'],
  [11, -8240, 'City Power', 'Utilities', true],
  [15, -6318, 'Green Basket', 'Groceries'],
  [20, 142_500, 'Brightside Payroll', 'Income', true],
  [22, -118_000, 'Oakview Apartments', 'Rent', true],
  [26, -4500, 'Talkline Mobile', 'Phone', true],
];

/** The same transactions, moved back by a number of 30-day months. */
export const monthsEarlier = (months: number, transactions: PastTransaction[]) =>
  transactions.map(([daysAgo, ...rest]): PastTransaction => [daysAgo + months * 30, ...rest]);

/** The past of a bank account: opened `days` ago with `opening` cents. */
export interface History {
  opening: number;
  days: number;
  transactions: PastTransaction[];
}

/** A regular income and regular bills. */
export const steady: History = {
  opening: 61_240,
  days: 90,
  transactions: [...MONTH, ...monthsEarlier(1, MONTH)],
};

/** Savings accounts get no pay and pay no bills. Otherwise a budget would count those of the checking account twice. */
export const savedUp: History = { opening: 120_000, days: 90, transactions: [] };

/**
 * Five months, latest first, with whatever makes income hard to evaluate: pay that varies, deposits that aren't
 * labelled as income, a growing bill, loans and fees.
 */
const oddJobs = [38_000, 82_000, 21_500, 89_000, 54_000].flatMap((pay, month) =>
  monthsEarlier(month, [
    [2, -3460, 'Noodle House', 'Restaurants'],
    [5, pay, 'Quickshift Jobs', 'Income'],
    [8, 60_000, 'Harper Family', 'Deposit'],
    [9, -5275, 'Green Basket', 'Groceries'],
    [13, -(6900 - month * 450), 'Talkline Mobile', 'Phone', true],
    [17, -96_000, 'Oakview Apartments', 'Rent', true],
    [21, -1200, 'Monthly service fee', 'Bank fees'],
    ...(month % 2 ? [] : [[18, -3500, 'Overdraft fee', 'Bank fees'] as const]),
    ...(month % 3 === 1 ? [[24, -3000, 'Insufficient funds fee', 'Bank fees'] as const] : []),
    ...(month < 2 ? [[26, 15_000, 'Swiftlend', 'Loan'] as const] : []),
  ]),
);

export const noIncome: History = {
  opening: 18_075,
  days: 60,
  transactions: [
    [3, -2350, 'Noodle House', 'Restaurants'],
    [17, -1899, 'Corner Market', 'Groceries'],
  ],
};

export const uneven: History = { opening: 30_000, days: 160, transactions: oddJobs };
