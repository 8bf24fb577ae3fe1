import { lookUp } from '../../lookUp';
import type { CreditFile } from '../../people/creditFile';

/** By how many points a change of `value` raises or lowers the score. Amounts are in dollars. */
type Rule = (file: { used: number; limit: number }, value: number) => number;

const USAGE_POINTS = 150;
const usage = (used: number, limit: number) => (limit > 0 ? Math.min(1, Math.max(0, used) / limit) : 0);

/** Points for changing the share of the card limits that is used. */
const usageChange =
  (change: (now: { used: number; limit: number }, value: number) => [used: number, limit: number]): Rule =>
  (now, value) =>
    Math.round((usage(now.used, now.limit) - usage(...change(now, value))) * USAGE_POINTS);

const loan =
  (minimum: number, dollarsForAPoint: number): Rule =>
  (_, value) =>
    -minimum - Math.min(25, Math.round(value / dollarsForAPoint));

const pastDue: Record<number, number> = { 30: -45, 60: -62, 90: -80 };
const newCard = usageChange(({ used, limit }, value) => [used, limit + value]);

interface Change {
  type: 'Boolean' | 'Number' | 'Days';
  points: Rule;
}

const changes: Record<string, Change> = {
  newAutoLoanCreditLimit: { type: 'Number', points: loan(6, 4000) },
  newPersonalLoanCreditLimit: { type: 'Number', points: loan(8, 1500) },
  newMortgageCreditLimit: { type: 'Number', points: loan(10, 40_000) },
  transferCreditBalanceAmount: { type: 'Number', points: () => -5 },
  newCreditCardLimit: { type: 'Number', points: (file, value) => newCard(file, value) - 8 },
  closeOldestCreditCard: { type: 'Boolean', points: () => -14 },
  daysOneAccountPastDue: { type: 'Days', points: (_, days) => pastDue[days]! },
  daysAllAccountsPastDue: { type: 'Days', points: (_, days) => Math.round(pastDue[days]! * 1.5) },
  increaseCreditCardLimit: { type: 'Number', points: newCard },
  increaseCreditBalance: {
    type: 'Number',
    points: usageChange(({ used, limit }, value) => [used + value, limit]),
  },
  decreaseCreditBalance: {
    type: 'Number',
    points: usageChange(({ used, limit }, value) => [used - value, limit]),
  },
  addForeClosurePublicRecord: { type: 'Boolean', points: () => -130 },
  moveAccountToCollections: { type: 'Boolean', points: () => -85 },
  addWageGarnishmentPublicRecord: { type: 'Boolean', points: () => -100 },
};

const tip = (score_decrease: string, score_increase = '') => ({
  score_decrease,
  score_increase,
  cant_simulate: 'There is too little in your report to work this out.',
});
const usageTip = tip(
  'The more of your limits you use, the lower your score. Stay below 30%.',
  'The less of your limits you use, the better. Below 10% is best.',
);
const loanTip = tip('A new loan lowers your score for some months. It recovers with each payment on time.');
const negativeTip = tip(
  'This stays in your report for seven years. Talk to your creditor before it comes to that.',
);
const pastDueTips = {
  month1: tip('Pay within 30 days: later, the bureau hears of it.'),
  month2: tip('The second month weighs more than the first. Ask your creditor for a plan.'),
  month3: tip('After three months the creditor may give up the account, or sell the debt.'),
};

/** The app looks for the tips in a different place for each kind of change. */
const tips: Record<string, object> = {
  transferCreditBalanceAmount: {
    range1: tip('Opening the card costs a few points; lower interest may be worth them.'),
  },
  newCreditCardLimit: { range1: usageTip },
  closeOldestCreditCard: tip('Your oldest card tells lenders most about you. Keep it open.'),
  daysOneAccountPastDue: pastDueTips,
  daysAllAccountsPastDue: pastDueTips,
  increaseCreditCardLimit: { increase1: usageTip },
  increaseCreditBalance: usageTip,
  decreaseCreditBalance: usageTip,
  addForeClosurePublicRecord: negativeTip,
  moveAccountToCollections: negativeTip,
  addWageGarnishmentPublicRecord: negativeTip,
};

export const simulateScoreOptions = [
  { key: 'newLoan', type: 'Choice' },
  { key: 'accountPastDue', type: 'Days' },
  { key: 'increaseDecreaseBalances', type: 'Number' },
  ...Object.entries(changes).map(([key, { type }]) => ({ key, type, tips: tips[key] ?? loanTip })),
];

function isValid({ type }: Change, value: unknown): value is number | true {
  if (type === 'Boolean') return value === true;
  return typeof value === 'number' && (type === 'Number' ? value >= 0 : value in pastDue);
}

/** The score after the change, or `undefined` if it can't be calculated. */
export function simulated(
  file: CreditFile,
  used: number,
  limit: number,
  modifiers: unknown,
): number | undefined {
  const [score] = file.scores;
  const entries = Object.entries((modifiers ?? {}) as Record<string, unknown>);
  const [key = '', value] = entries[0] ?? [];
  const change = lookUp(changes, key);
  if (!score || !change || entries.length !== 1 || !isValid(change, value)) return undefined;
  return Math.min(850, Math.max(300, score + change.points({ used, limit }, Number(value))));
}
