import { DAY, monthsAfter } from '../time';
import { centsOf, type Movement } from './ledger';
import type { Open } from './open';
import type { Detail } from './owner';
import { SERVICE } from './wallet';

/** "medium" is the former id of the Pro plan. Some users still have it. */
const nameOf = ({ subscriptionPlan }: Detail) => (subscriptionPlan === 'medium' ? 'pro' : subscriptionPlan);

const nextAt = ({ person }: Open, months: number): number =>
  monthsAfter(new Date(person.subscribedAt!), months).getTime();

/** The next fee of the user's plan, not booked yet; `undefined` for free plans and deleted accounts. */
export function nextPlanFee(state: Open): Movement | undefined {
  const { person, detail, wallet, funds } = state;
  const { fees } = person;
  const cents = centsOf(detail.subscriptionFees);
  if (!fees || !cents || detail.userAccountStatus === 'deactivated') return undefined;
  // If the chosen account was unlinked, the primary one pays. Without any account the user owes the fee.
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

/**
 * Charges every fee that has come due, even if that overdraws the account. Nothing is charged for months that began
 * while the user's account was deleted.
 */
export function takePlanFees(state: Open): void {
  const { fees } = state.person;
  if (!fees) return;
  for (; nextAt(state, fees.months) <= state.now; fees.months += 1) {
    const fee = nextPlanFee(state);
    if (fee) state.ledger.move(fee);
  }
}

const MONTHS_BEFORE = 5;

/** Gives seeded subscribers a plan that started five months ago, with all fees paid and the last one ten days ago. */
export function resumePlanFees({ person, wallet, now }: Open): void {
  const last = new Date(now - 10 * DAY);
  // 17:00 UTC is the same calendar day in every US time zone.
  last.setUTCHours(17, 0, 0, 0);
  person.subscribedAt = monthsAfter(last, -MONTHS_BEFORE).toISOString();
  person.fees = { account: wallet.primary?.id, months: MONTHS_BEFORE + 1 };
}
