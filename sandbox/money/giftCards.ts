import { randomBytes } from 'node:crypto';
import type { Entry, Ledger } from './ledger';

/** A gift card that somebody bought. */
export interface GiftCard {
  /** Whoever knows it may spend the card. */
  code: string;
  productId: string;
  cents: number;
  /** How it was paid. */
  paid: Entry;
  status: 'EXECUTED' | 'processed' | 'pending' | 'failed';
  /** It is redeemed on a page; otherwise in the shop, by its code and PIN. */
  hasPage: boolean;
}

const books = new WeakMap<Ledger, GiftCard[]>();

/** All that were sold, the oldest first. */
export function giftCardsIn(ledger: Ledger): GiftCard[] {
  const book = books.get(ledger) ?? [];
  books.set(ledger, book);
  return book;
}

/** The card that a payment has bought. */
export function issueGiftCard(
  ledger: Ledger,
  paid: Entry,
  productId: string,
  kind: Partial<Pick<GiftCard, 'status' | 'hasPage'>> = {},
): GiftCard {
  const code = randomBytes(8).toString('hex').toUpperCase();
  const card: GiftCard = {
    status: 'EXECUTED',
    hasPage: true,
    ...kind,
    code,
    productId,
    cents: paid.cents,
    paid,
  };
  giftCardsIn(ledger).push(card);
  return card;
}
