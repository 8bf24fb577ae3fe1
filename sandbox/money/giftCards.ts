import { randomBytes } from 'node:crypto';
import type { Entry, Ledger } from './ledger';

export interface GiftCard {
  /** A secret: anybody who knows it can spend the card. */
  code: string;
  productId: string;
  cents: number;
  /** The ledger entry of the purchase. */
  paid: Entry;
  status: 'EXECUTED' | 'processed' | 'pending' | 'failed';
  /** Redeemed on a web page. Without one, the card is used in the shop with its code and PIN. */
  hasPage: boolean;
}

const books = new WeakMap<Ledger, GiftCard[]>();

/** All gift cards sold, oldest first. */
export function giftCardsIn(ledger: Ledger): GiftCard[] {
  const book = books.get(ledger) ?? [];
  books.set(ledger, book);
  return book;
}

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
