import { DAY, monthsAfter } from '../time';
import { centsOf, type Movement } from './ledger';
import type { Open } from './open';
import type { Detail } from './owner';
import { SERVICE } from './wallet';

/** Pro was called otherwise before. */
const nameOf = ({ subscriptionPlan }: Detail) => (subscriptionPlan === 'medium' ? 'pro' : subscriptionPlan);

const nextAt = ({ person }: Open, months: number): number =>
  monthsAfter(new Date(person.subscribedAt!), months).getTime();

/** The fee that a plan costs next, as the movement that it will be; nothing for a free one. */
export function nextPlanFee(state: Open): Movement | undefined {
  const { person, detail, wallet, funds } = state;
  const { fees } = person;
  const cents = centsOf(detail.subscriptionFees);
  if (!fees || !cents) return undefined;
  // Once the account is gone another one pays. Without any the fee is owed.
  const account = wallet.accounts.find(({ id }) => id === fees.account) ?? wallet.primary;
  return {
    kind: 'planFee',
    from: account?.id ?? funds.planFees,
    to: SERVICE,
    cents,
    at: nextAt(state, fees.months),
    name: `Kivo ${nameOf(detail)} plan`,
    category: 'Utilities',
    isRecurring: true,
  };
}

/** Takes each fee that has come due, even where the account then ends below zero. */
export function takePlanFees(state: Open): void {
  const { fees } = state.person;
  if (!fees) return;
  for (; nextAt(state, fees.months) <= state.now; fees.months += 1) {
    const fee = nextPlanFee(state);
    if (fee) state.ledger.move(fee);
  }
}

const MONTHS_BEFORE = 5;

/** Whoever had a plan before the sandbox started has paid it until now, the last time ten days ago. */
export function resumePlanFees({ person, wallet, now }: Open): void {
  const last = new Date(now - 10 * DAY);
  // At noon it is the same day all over the country.
  last.setUTCHours(17, 0, 0, 0);
  person.subscribedAt = monthsAfter(last, -MONTHS_BEFORE).toISOString();
  person.fees = { account: wallet.primary?.id, months: MONTHS_BEFORE + 1 };
}
