import type { FundsSummary } from '../../operations/walletResponses';
import { fromCents, toCents } from '../../utils/money';

/** The limits of a payment, in cents. */
export const MIN_PAYMENT = 100;
export const MAX_PAYMENT = 5000;

/** Where the money for a payment comes from. The amounts are texts, as the user types them. */
export interface Split {
  kivo: string;
  brella: string;
  other: string;
}

/** The available money in cents. */
export interface Funds {
  wallet: number;
  advance: number;
}

export const areSameFunds = (one: Funds, other: Funds): boolean =>
  one.wallet === other.wallet && one.advance === other.advance;

/** An advance that is switched off counts as 0. */
export const fundsOf = (summary?: FundsSummary | null): Funds => ({
  wallet: Math.max(0, toCents(summary?.walletBalance)),
  advance: summary?.brellaEnabled ? Math.max(0, toCents(summary.brellaBalance)) : 0,
});

/** Uses the wallet first, then the advance, and a card for the rest. */
export function proposeSplit(cents: number, { wallet, advance }: Funds): Split {
  const kivo = Math.min(cents, wallet);
  const brella = Math.min(cents - kivo, advance);
  return { kivo: fromCents(kivo), brella: fromCents(brella), other: fromCents(cents - kivo - brella) };
}

/** Changes the card's amount too, so that the total stays the same. */
export const withAdvance = (split: Split, brella: string): Split => ({
  ...split,
  brella,
  other: fromCents(Math.max(0, toCents(split.other) + toCents(split.brella) - toCents(brella))),
});

export interface Parts {
  kivo: number;
  brella: number;
  other: number;
  total: number;
}

export function partsOf({ kivo, brella, other }: Split): Parts {
  const cents = { kivo: toCents(kivo), brella: toCents(brella), other: toCents(other) };
  return { ...cents, total: cents.kivo + cents.brella + cents.other };
}

/** The advance only pays what the wallet can't. */
export function advanceRule({ brella }: Parts, cents: number, { wallet, advance }: Funds) {
  const cap = Math.min(advance, Math.max(0, cents - wallet));
  return { cap, isShown: brella > 0 || cap > 0, isOver: brella > cap };
}
