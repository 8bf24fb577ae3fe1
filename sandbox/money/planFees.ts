import { centsOf } from './ledger';
import type { Open } from './open';
import { SERVICE } from './wallet';

/** The same day some months later, or the last one of a shorter month. */
export function monthsAfter(start: Date, months: number): Date {
  const date = new Date(start);
  date.setUTCMonth(date.getUTCMonth() + months);
  if (date.getUTCDate() !== start.getUTCDate()) date.setUTCDate(0);
  return date;
}

/**
 * Takes each fee that has come due, even where the account then ends below zero. Who had a plan before the sandbox
 * started pays none.
 */
export function takePlanFees({ person, detail, ledger, wallet, funds, now }: Open): void {
  const { fees, subscribedAt } = person;
  if (!fees || !subscribedAt) return;
  const account = wallet.accounts.find(({ id }) => id === fees.account);
  const cents = centsOf(detail.subscriptionFees);
  const dueAt = () => monthsAfter(new Date(subscribedAt), fees.months).getTime();
  for (; dueAt() <= now; fees.months += 1) {
    if (!cents) continue;
    ledger.move({
      // Once the account is gone, the fee is owed.
      ...{ kind: 'planFee', from: account?.id ?? funds.planFees, to: SERVICE, cents, at: dueAt() },
      ...{ name: `Kivo ${detail.subscriptionPlan} plan`, category: 'Utilities', isRecurring: true },
    });
  }
}
