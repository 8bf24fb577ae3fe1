import type { FundsSummary } from '../../operations/walletResponses';
import { stores } from '../../stores/stores';
import { formatAmount, toCents } from '../../utils/money';

/**
 * The user's own money, in cents, which pays for a withdrawal before the cash advance does. The balance can also contain
 * money that was added by card. That can only go back to the card, so the withdrawal limit doesn't include it.
 */
export function ownMoneyCents(funds: FundsSummary = {}): number {
  const { walletBalance, withdrawalLimit, brellaBalance } = funds;
  const wallet = toCents(walletBalance);
  const limitWithoutAdvance = toCents(withdrawalLimit) - toCents(brellaBalance);
  // A limit below the advance has another reason, such as an unverified card, so it says nothing about the balance.
  return withdrawalLimit === undefined || limitWithoutAdvance < 0
    ? wallet
    : Math.min(wallet, limitWithoutAdvance);
}

/** What the user owes after using this much of the cash advance, as text. Boosts are used first and never paid back. */
export const debtOf = (advanceCents: number): string =>
  formatAmount(
    Math.max(0, advanceCents - toCents(stores.user.fundsSummary?.cashboostDetails?.cashboostAmount)) / 100,
  );

/** What the user owes after spending `amount`, which their own money pays first. */
export const debtAfterSpending = (amount: string): string =>
  debtOf(toCents(amount) - ownMoneyCents(stores.user.fundsSummary ?? undefined));
