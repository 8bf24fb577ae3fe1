/** One movement of money. Amounts are whole cents. */
export interface Entry {
  id: string;
  from: string;
  to: string;
  cents: number;
  at: number;
  name: string;
  category: string;
  isRecurring?: boolean;
  /** Shared by the movements that one payment was split into. */
  transferId?: string;
  /** The payment that this one gives back. */
  refundOf?: string;
  note?: string;
}

/** Money only ever moves from one account to another, so all balances together are always zero. */
export class Ledger {
  readonly entries: Entry[] = [];

  move(entry: Omit<Entry, 'id'>): Entry {
    if (!Number.isSafeInteger(entry.cents) || entry.cents <= 0) throw new Error('Only whole cents can move');
    const made = { ...entry, id: `txn-${this.entries.length + 1}` };
    this.entries.push(made);
    return made;
  }

  /** What an account holds, or held before a movement. */
  balance(account: string, before?: Entry): number {
    const entries = before ? this.entries.slice(0, this.entries.indexOf(before)) : this.entries;
    return entries.reduce(
      (sum, { from, to, cents }) => sum + (to === account ? cents : 0) - (from === account ? cents : 0),
      0,
    );
  }
}

export const total = (entries: { cents: number }[]): number =>
  entries.reduce((sum, { cents }) => sum + cents, 0);

export const dollars = (cents: number): number => cents / 100;

/** The cents of an amount as the app sends it, text or number; undefined when it is no amount. */
export function centsOf(amount: unknown): number | undefined {
  const match = /^(\d{1,9})?(?:\.(\d{1,2}))?$/.exec(String(amount ?? ''));
  const cents = Number(match?.[1] ?? 0) * 100 + Number((match?.[2] ?? '').padEnd(2, '0'));
  return cents > 0 ? cents : undefined;
}
