import type { FundsSummary } from '../../operations/moneyAnswers';
import { fromCents, toCents } from '../../utils/money';

export const LEAST = 100;
export const MOST = 5000;

/** Where the money of a payment comes from, each part as it is typed. */
export interface Split {
  kivo: string;
  brella: string;
  other: string;
}

/** What there is, in whole cents. */
export interface Funds {
  wallet: number;
  advance: number;
}

/** An advance that is switched off is none. */
export const fundsOf = (summary?: FundsSummary | null): Funds => ({
  wallet: Math.max(0, toCents(summary?.walletBalance)),
  advance: summary?.brellaEnabled ? Math.max(0, toCents(summary.brellaBalance)) : 0,
});

/** The person's own money first, then the advance, and the rest by card. */
export function proposeSplit(cents: number, { wallet, advance }: Funds): Split {
  const kivo = Math.min(cents, wallet);
  const brella = Math.min(cents - kivo, advance);
  return { kivo: fromCents(kivo), brella: fromCents(brella), other: fromCents(cents - kivo - brella) };
}

/** Card and advance stand in for each other, so that the total stays. */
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

/** The advance pays only what the wallet can't. */
export function advanceRule({ brella }: Parts, asked: number, { wallet, advance }: Funds) {
  const cap = Math.min(advance, Math.max(0, asked - wallet));
  return { cap, isShown: brella > 0 || cap > 0, isOver: brella > cap };
}
