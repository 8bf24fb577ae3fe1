import { randomUUID } from 'node:crypto';
import { DAY } from '../time';
import { drawAdvance } from './boosts';
import { amountText, type Entry, type Ledger } from './ledger';
import { sendMessage } from './messages';
import type { Open } from './open';
import type { Owner } from './owner';
import { accountOf, ON_THE_WAY } from './wallet';

/** `CONTACT` goes to a phone number or a tag. Anybody who has the link or the code can claim the other two. */
export type ReceiverMode = 'CONTACT' | 'PAYMENT_LINK' | 'QR_CODE';

export interface Payment {
  /** Random, because anybody who knows the id of an open payment link can claim its money. */
  id: string;
  at: number;
  sender: Owner;
  /** Missing until somebody claims a payment by link or code, or signs up with the phone number. */
  receiver?: Owner;
  receiverMode: ReceiverMode;
  /** The whole amount, and the part of it that came from the cash advance and boosts. */
  cents: number;
  advance: number;
  /** The debit card payment that funded this one. */
  topUp?: Entry;
  /** The name that the sender sees, usually the receiver's. */
  name: string;
  phone?: string;
  isPreApproved: boolean;
  purpose: string;
  note?: string;
  /** The receiver's requests to approve this payment. */
  requests: { id: string; at: number }[];
  state: 'waiting' | 'arrived' | 'cancelled' | 'declined' | 'expired';
  endedAt?: number;
  /** The payment was delivered automatically, and the receiver hasn't seen that yet. */
  isNews?: boolean;
  /** The ledger entries that took the money from the sender's wallet and drew on the advance for it. */
  out: Entry;
  draws: Entry[];
}

type Order = Pick<Payment, 'receiver' | 'receiverMode' | 'cents' | 'name' | 'phone' | 'isPreApproved'> &
  Partial<Pick<Payment, 'advance' | 'topUp' | 'purpose' | 'note' | 'at'>>;

const UNCLAIMED_DAYS = 3;

const books = new WeakMap<Ledger, Payment[]>();

/** All payments between users, oldest first. */
export function paymentsIn(ledger: Ledger): Payment[] {
  const book = books.get(ledger) ?? [];
  books.set(ledger, book);
  return book;
}

/** The payment that a ledger entry belongs to. */
export const paymentOf = (ledger: Ledger, { kind, transferId }: Entry): Payment | undefined =>
  kind === 'payment' ? paymentsIn(ledger).find(({ out }) => out.transferId === transferId) : undefined;

export const fullName = ({ detail }: Owner): string =>
  [detail.firstName, detail.lastName].filter(Boolean).join(' ');

/**
 * Only verified users with an active account can receive money. A payment to anybody else waits, and returns after some
 * days.
 */
export const canReceive = ({ detail }: Owner): boolean =>
  detail.isKycCompleted && !['blocked', 'deactivated'].includes(detail.userAccountStatus ?? '');

/** Takes the money from the sender. A pre-approved payment to a known receiver arrives at once. */
export function pay(state: Open, order: Order): Payment {
  const { person, ledger, funds, now } = state;
  const { cents, name, note, advance = 0, at = now } = order;
  const movement = { at, transferId: randomUUID() };
  const draws = drawAdvance(state, advance, movement);
  const out = ledger.move({
    ...movement,
    kind: 'payment',
    from: funds.wallet,
    to: ON_THE_WAY,
    cents,
    name,
    note,
  });
  const payment: Payment = {
    purpose: 'OTHER',
    ...order,
    id: randomUUID(),
    sender: person,
    at,
    advance,
    requests: [],
    state: 'waiting',
    out,
    draws,
  };
  paymentsIn(ledger).push(payment);
  if (payment.receiver && payment.isPreApproved) {
    deliver(ledger, payment, payment.receiver, at);
    // Payments with an explicit time are seeded: the receiver has seen them already.
    payment.isNews = order.at === undefined;
    if (payment.isNews) tellReceiver(payment);
  }
  return payment;
}

/**
 * Card payments into the wallet that are still there: not refunded, and not part of a payment that is waiting or has
 * arrived. A payment that was returned brings its card payment back.
 */
export function paidInByCard({ ledger, funds }: Pick<Open, 'ledger' | 'funds'>): Entry[] {
  const sent = new Set(
    paymentsIn(ledger).map(({ state, topUp }) => ['waiting', 'arrived'].includes(state) && topUp),
  );
  return ledger
    .of(funds.wallet)
    .filter(
      (entry) =>
        ['topUp', 'topUpToSend'].includes(entry.kind) &&
        entry.to === funds.wallet &&
        !ledger.isRefunded(entry) &&
        !sent.has(entry),
    );
}

export function deliver(ledger: Ledger, payment: Payment, receiver: Owner, at: number): void {
  const { cents, sender, note, out } = payment;
  ledger.move({
    kind: 'payment',
    from: ON_THE_WAY,
    to: accountOf(receiver, 'wallet'),
    cents,
    at,
    name: fullName(sender),
    note,
    transferId: out.transferId,
  });
  Object.assign(payment, { state: 'arrived', receiver, endedAt: at });
}

/** For payments that arrive without any action of the receiver, who has to learn about them. */
export const tellReceiver = ({ sender, receiver, cents, endedAt }: Payment): void =>
  sendMessage(receiver!, endedAt!, {
    title: 'You received money',
    body: `${fullName(sender)} paid you ${amountText(cents)}.`,
    url: 'kivo://transactions',
  });

/** Returns the money to the sender's wallet, and what was drawn for it to the advance and the boosts. */
export function giveBack(ledger: Ledger, payment: Payment, state: Payment['state'], at: number): void {
  const { out, draws, name } = payment;
  const back = { kind: 'refund', at } as const;
  const { from: wallet, cents } = out;
  ledger.move({ ...back, from: ON_THE_WAY, to: wallet, cents, name: `Returned: ${name}`, refundOf: out.id });
  for (const draw of draws) {
    // If the sender has repaid some of the advance since, that amount stays in the wallet.
    const drawn = Math.min(draw.cents, -ledger.balance(draw.from));
    if (drawn)
      ledger.move({
        ...back,
        from: wallet,
        to: draw.from,
        cents: drawn,
        name: `${draw.name} returned`,
        refundOf: draw.id,
      });
  }
  Object.assign(payment, { state, endedAt: at });
}

/**
 * Payments to show the user: first those that have just arrived, then those that wait for the sender's approval and
 * weren't requested yet.
 */
export function receiptsFor({ ledger, person }: Pick<Open, 'ledger' | 'person'>): Payment[] {
  const received = paymentsIn(ledger).filter(({ receiver }) => receiver === person);
  return [
    ...received.filter(({ isNews }) => isNews),
    ...received.filter(({ state, requests }) => state === 'waiting' && !requests.length),
  ];
}

/** Returns unclaimed payments after three days, and assigns payments to this user's phone number. */
export function settlePayments({ ledger, person, now }: Pick<Open, 'ledger' | 'person' | 'now'>): void {
  for (const payment of paymentsIn(ledger)) {
    if (payment.state !== 'waiting') continue;
    const endsAt = payment.at + UNCLAIMED_DAYS * DAY;
    if (endsAt <= now) giveBack(ledger, payment, 'expired', endsAt);
    else if (!payment.receiver && payment.phone === person.detail.phoneNumber && canReceive(person)) {
      payment.receiver = person;
      if (!payment.isPreApproved) continue;
      deliver(ledger, payment, person, now);
      payment.isNews = true;
      tellReceiver(payment);
    }
  }
}
