import { randomUUID } from 'node:crypto';
import type { Context, Input } from '../../context';
import { Refusal } from '../../refusal';
import { noteDues, payDues } from './dues';
import { dollars, type Entry, total } from './ledger';
import { type Open, open } from './open';
import { isRefunded } from './transactions';
import { HELD, WALLET } from './wallet';

interface RefundInput {
  paymentIntentIds: string[];
  cardFingerprint: string;
}

/** The cards that the payment page takes, by their fingerprints. */
export const payCards: Record<string, { brand: string; last4: string; isRisky?: boolean }> = {
  fp_visa: { brand: 'visa', last4: '4242' },
  fp_mastercard: { brand: 'mastercard', last4: '4444' },
  fp_risky: { brand: 'visa', last4: '9235', isRisky: true },
};

const category = 'Transfer';
const ADDED = 'Added money by card';

/** Money that came by card goes back to its card only: it can be spent, but not withdrawn. */
const refundable = (state: Open): Entry[] =>
  state.wallet.ledger.entries.filter(
    (entry) => entry.name === ADDED && entry.to === WALLET && !isRefunded(state, entry),
  );

/** What the wallet holds apart from that. */
export const withdrawable = (state: Open): number =>
  Math.max(0, state.wallet.ledger.balance(WALLET) - total(refundable(state)));

/** What the app needs to know to offer refunds: the only payment, or a way out for each card. */
export function refundOffers(state: Open, canWithdraw: boolean) {
  const payments = refundable(state);
  const [only, ...others] = payments;
  if (only && !others.length && !canWithdraw) {
    const { brand, last4 } = payCards[only.from]!;
    const payment = { paymentIntentId: only.id, fingerprint: only.from, amount: dollars(only.cents) };
    return { single: { ...payment, brand, last4 }, options: [] };
  }
  const options = Object.entries(payCards).flatMap(([fingerprint, { brand, last4 }]) => {
    const cents = total(payments.filter(({ from }) => from === fingerprint));
    if (!cents) return [];
    return {
      ...{ type: 'Refund', slug: fingerprint, title: `${brand.toUpperCase()} ${last4}`, fingerprint, brand },
      ...{ iconUri: 'icons/refundIcon_kivo', cost: 'Free', eta: '3-5 business days' },
      withdrawalLimit: dollars(cents),
    };
  });
  return { single: undefined, options };
}

/** Takes a payment by card. One to be sent on goes to the wallet as a whole, any other pays the dues first. */
export function payByCard(state: Open, fingerprint: string, cents: number, isToSend: boolean) {
  const { ledger } = state.wallet;
  const transferId = randomUUID();
  const payment = { from: fingerprint, cents, at: state.now, category };
  if (payCards[fingerprint]?.isRisky) {
    const { id } = ledger.move({ ...payment, to: HELD, name: ADDED });
    ledger.move({ ...payment, from: HELD, to: fingerprint, name: 'Refund', refundOf: id });
    return { transferId, inReview: true };
  }
  const rest = isToSend ? cents : payDues(ledger, { ...payment, transferId });
  const name = isToSend ? 'Added money to send' : ADDED;
  if (rest) ledger.move({ ...payment, transferId, to: WALLET, cents: rest, name });
  noteDues(state);
  return { transferId, inReview: false };
}

export const cardPayments = {
  getRefundablePaymentsByCard: ({ input }: Input<RefundInput>, context: Context) =>
    refundable(open(context))
      .filter(({ from }) => from === input?.cardFingerprint)
      .map(({ id, cents, at }) => ({
        ...{ paymentIntentId: id, amount: dollars(cents), createdAt: new Date(at).toISOString(), status: '' },
      })),
  refundTransaction({ input }: Input<RefundInput>, context: Context) {
    const state = open(context);
    const { ledger } = state.wallet;
    const ids = new Set(input?.paymentIntentIds);
    const payments = refundable(state).filter(
      ({ id, from }) => ids.has(id) && from === input?.cardFingerprint,
    );
    if (!payments.length || payments.length < ids.size)
      throw new Refusal('These payments can not be refunded.');
    if (total(payments) > ledger.balance(WALLET)) throw new Refusal('You have spent this money already.');
    for (const { id: refundOf, from: to, cents } of payments)
      ledger.move({ from: WALLET, to, cents, at: state.now, name: 'Refund', category, refundOf });
    return { success: true };
  },
};
