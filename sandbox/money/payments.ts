import { randomUUID } from 'node:crypto';
import { DAY } from '../time';
import { drawAdvance } from './boosts';
import type { Entry, Ledger } from './ledger';
import type { Open } from './open';
import type { Owner } from './owner';
import { accountOf, ON_THE_WAY } from './wallet';

/** To whoever has a number or a tag, or to whoever has the link or the code. */
export type ReceiverMode = 'CONTACT' | 'PAYMENT_LINK' | 'QR_CODE';

export interface Payment {
  /** Can't be guessed: whoever has the id of an open link may claim its money. */
  id: string;
  at: number;
  sender: Owner;
  /** Known from the beginning, or whoever claimed it. */
  receiver?: Owner;
  receiverMode: ReceiverMode;
  /** All of it, and how much of that came from the advance, boosts included. */
  cents: number;
  advance: number;
  /** What a card paid in for it. */
  topUp?: Entry;
  /** What the sender calls it: the receiver's name, mostly. */
  name: string;
  phone?: string;
  isPreApproved: boolean;
  purpose: string;
  note?: string;
  /** How often the receiver asked the sender for it. */
  requests: { id: string; at: number }[];
  state: 'waiting' | 'arrived' | 'cancelled' | 'declined' | 'expired';
  endedAt?: number;
  /** It arrived by itself, and its receiver hasn't been told yet. */
  isNews?: boolean;
  /** How the money left the sender, and what was drawn for it. */
  out: Entry;
  draws: Entry[];
}

type Order = Pick<Payment, 'receiver' | 'receiverMode' | 'cents' | 'name' | 'phone' | 'isPreApproved'> &
  Partial<Pick<Payment, 'advance' | 'topUp' | 'purpose' | 'note' | 'at'>>;

const UNCLAIMED_DAYS = 3;

const books = new WeakMap<Ledger, Payment[]>();

/** Everybody's payments to each other, oldest first. */
export function paymentsIn(ledger: Ledger): Payment[] {
  const book = books.get(ledger) ?? [];
  books.set(ledger, book);
  return book;
}

/** The payment that a movement belongs to. */
export const paymentOf = (ledger: Ledger, { kind, transferId }: Entry): Payment | undefined =>
  kind === 'payment' ? paymentsIn(ledger).find(({ out }) => out.transferId === transferId) : undefined;

export const fullName = ({ detail }: Owner): string =>
  [detail.firstName, detail.lastName].filter(Boolean).join(' ');

/** Whether money would be of use to somebody: else it waits, and returns. */
export const canReceive = ({ detail }: Owner): boolean =>
  detail.isKycCompleted && !['blocked', 'deactivated'].includes(detail.userAccountStatus ?? '');

/** Takes the money from its sender. It arrives at once where nothing is left to wait for. */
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
    // What lies in somebody's past is known to them.
    payment.isNews = order.at === undefined;
  }
  return payment;
}

/**
 * What was paid into the wallet by card and hasn't left it: not refunded, nor sent with a payment that is on its way or
 * has arrived. Payments that come back bring it along.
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

/** Gives the money to its receiver. */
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

/** Gives the money back to its sender, each part to where it came from. */
export function giveBack(ledger: Ledger, payment: Payment, state: Payment['state'], at: number): void {
  const { out, draws, name } = payment;
  const back = { kind: 'refund', at } as const;
  const { from: wallet, cents } = out;
  ledger.move({ ...back, from: ON_THE_WAY, to: wallet, cents, name: `Returned: ${name}`, refundOf: out.id });
  for (const draw of draws) {
    // What was repaid meanwhile is the sender's own.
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

/** What somebody has to be told: money that has arrived, then what they may have, but haven't asked its sender for. */
export function receiptsFor({ ledger, person }: Pick<Open, 'ledger' | 'person'>): Payment[] {
  const own = paymentsIn(ledger).filter(({ receiver }) => receiver === person);
  return [
    ...own.filter(({ isNews }) => isNews),
    ...own.filter(({ state, requests }) => state === 'waiting' && !requests.length),
  ];
}

/** What happened to payments by themselves until now: unclaimed money returns, and a number has found its person. */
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
    }
  }
}
