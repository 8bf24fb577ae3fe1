import { randomUUID } from 'node:crypto';
import { type Context, type Input, open } from '../../context';
import { owed, payDues } from '../../money/dues';
import { dollars, type Entry, total } from '../../money/ledger';
import type { Open } from '../../money/open';
import { paidInByCard } from '../../money/payments';
import { Refusal } from '../../refusal';

interface RefundInput {
  paymentIntentIds: string[];
  cardFingerprint: string;
}

/** The cards that the sandbox's payment page accepts, by fingerprint. */
export const payCards: Record<string, { brand: string; last4: string; isRisky?: boolean }> = {
  fp_visa: { brand: 'visa', last4: '4242' },
  fp_mastercard: { brand: 'mastercard', last4: '4444' },
  fp_risky: { brand: 'visa', last4: '9235', isRisky: true },
};

/**
 * The part of the wallet, in cents, that can be withdrawn. Money from a card can be spent, but otherwise only returns
 * to that card.
 */
export const withdrawable = (state: Open): number =>
  Math.max(0, state.ledger.balance(state.funds.wallet) - total(paidInByCard(state)));

/**
 * The card payments that can be refunded. The user may have spent some of the money, so these are the latest payments
 * that the balance covers, all of them together.
 */
function refundable(state: Open): Entry[] {
  const { wallet, ledger, funds } = state;
  let left = ledger.balance(funds.wallet);
  const covered = paidInByCard(state)
    .toReversed()
    .filter(({ id, cents }) => {
      if (wallet.disputed.has(id) || cents > left) return false;
      left -= cents;
      return true;
    });
  return covered.reverse();
}

/**
 * If a single card payment is all that the user has, the app offers to refund it. Otherwise refunds are options beside
 * withdrawals, one for each card.
 */
export function refundOffers(state: Open, canWithdraw: boolean) {
  const payments = refundable(state);
  const [single, ...others] = payments;
  if (single && !others.length && !canWithdraw) {
    const { brand, last4 } = payCards[single.from]!;
    const payment = { paymentIntentId: single.id, fingerprint: single.from, amount: dollars(single.cents) };
    return { single: { ...payment, brand, last4 }, options: [] };
  }
  const options = Object.entries(payCards).flatMap(([fingerprint, { brand, last4 }]) => {
    const cents = total(payments.filter(({ from }) => from === fingerprint));
    if (!cents) return [];
    return {
      type: 'Refund',
      slug: fingerprint,
      title: `${brand.toUpperCase()} ${last4}`,
      fingerprint,
      brand,
      iconUri: 'icons/refundIcon_kivo',
      cost: 'Free',
      eta: '3-5 business days',
      withdrawalLimit: dollars(cents),
    };
  });
  return { single: undefined, options };
}

/** Refunds a payment to its card. */
const refund = ({ ledger, now: at }: Open, { id: refundOf, from: to, to: from, cents }: Entry) =>
  ledger.move({ kind: 'refund', from, to, cents, at, name: 'Refund', refundOf });

/**
 * Books a card payment. If the money is for another user, all of it is added to the wallet; otherwise it pays open dues
 * first.
 */
export function payByCard(state: Open, fingerprint: string, cents: number, isToSend: boolean) {
  const { ledger, funds } = state;
  const transferId = randomUUID();
  const payment = { from: fingerprint, cents, at: state.now, transferId };
  const topUp = { ...payment, kind: 'topUp', name: 'Added money by card' } as const;
  if (payCards[fingerprint]?.isRisky) {
    refund(state, ledger.move({ ...topUp, to: funds.held }));
    return { transferId, inReview: true };
  }
  const dues = isToSend ? 0 : Math.min(cents, owed(state));
  if (dues) {
    // Goes through the wallet, so that it appears in the user's transactions.
    ledger.move({ ...topUp, kind: 'topUpForDues', to: funds.wallet, cents: dues });
    payDues(state, { ...payment, from: funds.wallet, cents: dues });
  }
  const remaining = cents - dues;
  const purpose = isToSend ? ({ kind: 'topUpToSend', name: 'Added money to send' } as const) : {};
  if (remaining) ledger.move({ ...topUp, ...purpose, to: funds.wallet, cents: remaining });
  return { transferId, inReview: false };
}

export const cardPayments = {
  getRefundablePaymentsByCard({ input }: Input<RefundInput>, context: Context) {
    const state = open(context);
    const isDisputed = ({ id }: Entry) => state.wallet.disputed.has(id);
    const payments = refundable(state);
    return paidInByCard(state)
      .filter((payment) => isDisputed(payment) || payments.includes(payment))
      .filter(({ from }) => from === input?.cardFingerprint)
      .map((payment) => ({
        paymentIntentId: payment.id,
        amount: dollars(payment.cents),
        createdAt: new Date(payment.at).toISOString(),
        status: isDisputed(payment) ? 'disputed' : '',
      }));
  },
  refundTransaction({ input }: Input<RefundInput>, context: Context) {
    const state = open(context);
    const ids = new Set(input?.paymentIntentIds);
    const payments = refundable(state).filter(
      ({ id, from }) => ids.has(id) && from === input?.cardFingerprint,
    );
    if (!payments.length || payments.length < ids.size)
      throw new Refusal('These payments can not be refunded.');
    for (const payment of payments) refund(state, payment);
    return { success: true };
  },
  /** Refunds a card payment that is under review. */
  refundStripeTransaction({ input }: Input<{ sessionId: string }>, context: Context) {
    const state = open(context);
    const { ledger, funds } = state;
    const payment = ledger.of(funds.held).find(({ id, to }) => id === input?.sessionId && to === funds.held);
    if (!payment || ledger.isRefunded(payment)) throw new Refusal('This payment can not be refunded.');
    refund(state, payment);
    return { success: true };
  },
};
