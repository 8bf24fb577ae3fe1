/** Something that happened in a bank account: days ago, cents (negative for money out), who and what for. */
export type Happening = readonly [
  days: number,
  cents: number,
  name: string,
  category: string,
  isRecurring?: boolean,
];

const MONTH: Happening[] = [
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

/** The same, some months of 30 days before. */
export const later = (months: number, happenings: Happening[]) =>
  happenings.map(([days, ...rest]): Happening => [days + months * 30, ...rest]);

/** What an account was opened with, how many days ago, and what happened since. */
export interface History {
  opening: number;
  days: number;
  happenings: Happening[];
}

/** Two pays a month, bills that stay the same. */
export const steady: History = { opening: 61_240, days: 90, happenings: [...MONTH, ...later(1, MONTH)] };

/**
 * Odd jobs that pay now more, now less, pay that doesn't look like any, a bill that grows, loans and fees: five
 * months of it, the last one first.
 */
const oddJobs = [38_000, 82_000, 21_500, 89_000, 54_000].flatMap((pay, month) =>
  later(month, [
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

/** A little is spent, nothing comes in. */
export const silent: History = {
  opening: 18_075,
  days: 60,
  happenings: [
    [3, -2350, 'Noodle House', 'Restaurants'],
    [17, -1899, 'Corner Market', 'Groceries'],
  ],
};

export const uneven: History = { opening: 30_000, days: 160, happenings: oddJobs };
