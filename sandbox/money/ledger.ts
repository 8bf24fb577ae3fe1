/** What a movement of money is. Rules go by this, never by where the money went or by a name. */
export type Kind =
  /** On a bank account, with somebody whom we don't know: pay, bills, purchases. */
  | 'bank'
  /** From a bank account, or from a card, into the wallet. What came by card goes back to its card only. */
  | 'deposit'
  | 'topUp'
  /** From a card into the wallet, to be sent on at once. */
  | 'topUpToSend'
  /** The same, to pay what is owed. */
  | 'topUpForDues'
  | 'withdrawal'
  | 'giftCard'
  /** From one person to another. */
  | 'payment'
  /** Ours for the person to keep: what is drawn of a boost, a prize. Nobody owes it. */
  | 'reward'
  /** What a person then owes. */
  | 'advance'
  | 'planFee'
  | 'lateFee'
  /** What ends that: money, or a gift of ours. */
  | 'repayment'
  | 'waiver'
  | 'refund';

/** One movement of money. Amounts are whole cents. */
export interface Entry {
  id: string;
  /** The ledger's first movement has 1. */
  number: number;
  kind: Kind;
  from: string;
  to: string;
  cents: number;
  at: number;
  name: string;
  /** What it is called on the side that the money comes to, where that differs: the payer's name, say. */
  nameForReceiver?: string;
  category: string;
  isRecurring?: boolean;
  /** Shared by the movements that one payment was split into. */
  transferId?: string;
  /** The payment that this one gives back. */
  refundOf?: string;
  note?: string;
}

/** A movement as it is ordered: the ledger numbers it. Without a category it is a transfer. */
export type Movement = Omit<Entry, 'id' | 'number' | 'category'> & { category?: string };

interface Account {
  balance: number;
  entries: Entry[];
}

/**
 * Everybody's money. It only ever moves from one account to another, so all balances together are always zero, and a
 * payment is there for both sides or for none.
 */
export class Ledger {
  private readonly accounts = new Map<string, Account>();
  private readonly refunded = new Set<string>();
  private count = 0;

  move(entry: Movement): Entry {
    const { from, to, cents, refundOf } = entry;
    if (!Number.isSafeInteger(cents) || cents <= 0) throw new Error('Only whole cents can move');
    if (from === to) throw new Error('Money moves between two accounts');
    this.count += 1;
    const made = { category: 'Transfer', ...entry, id: `txn-${this.count}`, number: this.count };
    this.book(from, -cents, made);
    this.book(to, cents, made);
    if (refundOf) this.refunded.add(refundOf);
    return made;
  }

  private book(id: string, cents: number, entry: Entry) {
    const account = this.accounts.get(id) ?? { balance: 0, entries: [] };
    this.accounts.set(id, account);
    account.balance += cents;
    account.entries.push(entry);
  }

  /** What an account holds, or held before a movement. */
  balance(account: string, before?: Entry): number {
    if (!before) return this.accounts.get(account)?.balance ?? 0;
    return this.of(account)
      .filter(({ number }) => number < before.number)
      .reduce((sum, { to, cents }) => sum + (to === account ? cents : -cents), 0);
  }

  /** The movements of an account in the order in which they were booked. */
  of(account: string): readonly Entry[] {
    return this.accounts.get(account)?.entries ?? [];
  }

  isRefunded({ id }: Entry): boolean {
    return this.refunded.has(id);
  }
}

export const total = (entries: readonly { cents: number }[]): number =>
  entries.reduce((sum, { cents }) => sum + cents, 0);

export const dollars = (cents: number): number => cents / 100;

/** The cents of an amount as the app sends it, text or number; undefined when it is no amount. */
export function centsOf(amount: unknown): number | undefined {
  const match = /^(\d{1,9})?(?:\.(\d{1,2}))?$/.exec(String(amount ?? ''));
  const cents = Number(match?.[1] ?? 0) * 100 + Number((match?.[2] ?? '').padEnd(2, '0'));
  return cents > 0 ? cents : undefined;
}
