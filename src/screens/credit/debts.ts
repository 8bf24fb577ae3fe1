/*
 * Holds the fixed texts and rules for showing debts: category titles, payment statuses, the rating
 * of a ratio and the heights of two bars. The functions are pure, and the lookups fall back to a
 * default for a key they don't know.
 */
import { StatusType } from '../../components/status/StatusType';
import type { Color } from '../../constants/tokens';
import { lookUp } from '../../utils/records';

const debtCategoryTitles: Record<string, string> = {
  Educational: 'Student Loan',
  CreditCard: 'Credit Card',
  Automobile: 'Auto Loan',
  ChargeAccount: 'Charge Account',
  ConventionalRealEstateMortgage: 'Mortgage',
};
/** The name of a category in analytics. */
export const debtTitle = (key: string): string => lookUp(debtCategoryTitles, key) ?? key;

const { SUCCESS, WARNING, ERROR, DISABLED } = StatusType;

/** The bureau's codes for how a month was paid. */
export const debtStatuses: [label: string, description: string, kind: StatusType][] = [
  ['OK', 'Paid on time', SUCCESS],
  ['30', '30 days past due', WARNING],
  ['60', '60 days past due', WARNING],
  ['90', '90 days past due', ERROR],
  ['120', '120 days past due', ERROR],
  ['150', '150 days past due', ERROR],
  ['BR', 'Bankruptcy', ERROR],
  ['RF', 'Repossession/foreclosure', ERROR],
  ['CC', 'Collection/charge off', ERROR],
  ['N/A', 'Data not available', DISABLED],
];
/**
 * A missing or unknown tag counts as an error. The grey status has to be asked for with the tag
 * "N/A".
 */
export const statusOf = (tag?: string): StatusType =>
  debtStatuses.find(([label]) => label === tag)?.[2] ?? ERROR;

/** How lenders rate a debt-to-income ratio in percent. */
export function ratingOf(ratio: number): [word: string, color: Color] {
  // 35 itself is still good, and 43 is already bad, so 42.99 is the fair side of that limit.
  if (ratio <= 35) return ['Good', 'green20'];
  return ratio < 43 ? ['Fair', '#F59E0B'] : ['Bad', '#EF4444'];
}

const MAX_HEIGHT = 100;

/** The higher amount gets the full height. */
export function barsOf(debt: number, income: number): [debt: number, income: number] {
  const highest = Math.max(debt, income);
  // For 6000 and 3000 the heights are 100 and 50. The check avoids dividing zero by zero when both
  // amounts are 0.
  return highest > 0 ? [(MAX_HEIGHT * debt) / highest, (MAX_HEIGHT * income) / highest] : [0, 0];
}
