import { type Context, type Input, open } from '../../context';
import { isOnTrial, type Open } from '../../money/open';
import type { Person } from '../../people/person';
import { Refusal } from '../../refusal';
import { simulated } from './simulation';
import { cardsOf, daysBefore, fileOf, reportKeyOf, summaryOf } from './summary';

/** Credit monitoring requires a trial or a paid plan, and no unpaid fee or overdue cash advance. */
function openWithPlan(context: Context): Open<Person> {
  const state = open(context);
  const { subscriptionPlan, hasPendingPayments, hasPendingSubscriptions } = state.detail;
  if (!subscriptionPlan && !isOnTrial(state)) throw new Refusal('Please subscribe to see your credit score.');
  if (subscriptionPlan === 'basic')
    throw new Refusal('Please take a higher subscription plan to avail this feature.');
  if (hasPendingPayments || hasPendingSubscriptions)
    throw new Refusal('Please clear all dues to see your credit score.');
  return state;
}

const firstRequests = new WeakMap<Person, number>();

/** For some users the bureau needs time after the first request until it has found their file. */
function isFound(state: Open<Person>): boolean {
  const { person, now } = state;
  const since = firstRequests.get(person) ?? now;
  firstRequests.set(person, since);
  return now >= since + (fileOf(state).searchMs ?? 0);
}

interface Income {
  amount: number;
  monthlyDebtPayments: number;
}
interface SimulationInput {
  reportKey: string;
  scoreModifiers: unknown;
}

export const credit = {
  getCreditScoreSummary(_: unknown, context: Context) {
    const state = openWithPlan(context);
    return isFound(state) ? summaryOf(state) : {};
  },
  getCreditAlerts(_: unknown, context: Context) {
    const state = openWithPlan(context);
    if (!isFound(state)) return [];
    return fileOf(state).alerts.map(([alertType, days, alertDetails]) => ({
      alertType,
      alertDetails,
      createdAt: new Date(daysBefore(days)).toISOString(),
    }));
  },
  /** Despite its name, `monthlyDebtPayments` contains the payments of a whole year. */
  calculateDebtToIncomeRatio({ input }: Input<Income>, context: Context) {
    openWithPlan(context);
    const { amount = 0, monthlyDebtPayments = 0 } = input ?? {};
    if (amount <= 0) throw new Refusal('Please enter your yearly income.');
    return { success: true, data: Math.round((monthlyDebtPayments * 10_000) / amount) / 100 };
  },
  simulateCreditScore({ input }: Input<SimulationInput>, context: Context) {
    const state = openWithPlan(context);
    if (!isFound(state) || input?.reportKey !== reportKeyOf(state)) return { success: false };
    const file = fileOf(state);
    const total = (of: 'balance' | 'limit') =>
      cardsOf(file).reduce((sum, card) => sum + (card[of] ?? 0), 0) / 100;
    const score = simulated(file, total('balance'), total('limit'), input.scoreModifiers);
    return { success: score !== undefined, score };
  },
};
