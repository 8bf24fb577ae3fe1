import type { FundsSummary } from '../../operations/moneyAnswers';
import { stores } from '../../stores/stores';
import { formatAmount, toCents } from '../../utils/money';

/**
 * In cents, what pays a withdrawal before Brella does. Money that came by card is on the balance too, but goes back to
 * its card only: then the rest is what the limit leaves beside Brella.
 */
export function ownCents(funds: FundsSummary = {}): number {
  const wallet = toCents(funds.walletBalance);
  if (!funds.withdrawalOptions?.some(({ type }) => type === 'Refund')) return wallet;
  return Math.max(0, Math.min(wallet, toCents(funds.withdrawalLimit) - toCents(funds.brellaBalance)));
}

/** What goes back to Brella when so much of it is used, as text: boosts are used first, and nobody owes them. */
export const owedOf = (advanceCents: number): string =>
  formatAmount(
    Math.max(0, advanceCents - toCents(stores.user.fundsSummary?.cashboostDetails?.cashboostAmount)) / 100,
  );

/** The same for an amount that the person's own money pays first. */
export const owedAfter = (amount: string): string =>
  owedOf(toCents(amount) - ownCents(stores.user.fundsSummary ?? undefined));
