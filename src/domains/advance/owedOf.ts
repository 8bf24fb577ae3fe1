import { stores } from '../../stores/stores';
import { formatAmount, toCents } from '../../utils/money';

/** What goes back to Brella when so much of it is used, as text: boosts are used first, and nobody owes them. */
export const owedOf = (advanceCents: number): string =>
  formatAmount(
    Math.max(0, advanceCents - toCents(stores.user.fundsSummary?.cashboostDetails?.cashboostAmount)) / 100,
  );

/** The same for an amount that the person's own money pays first. */
export const owedAfter = (amount: string): string =>
  owedOf(toCents(amount) - toCents(stores.user.fundsSummary?.walletBalance));
