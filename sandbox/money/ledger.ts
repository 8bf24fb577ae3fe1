/** What a ledger entry is for. Rules depend on this kind, never on accounts or names. */
export type Kind =
  /** Pay, bills and purchases on a linked bank account. */
  | 'bank'
  /**
   * Into the wallet, from a bank account (`deposit`) or a debit card (`topUp`). Money from a card can only be withdrawn
   * to the same card.
   */
  | 'deposit'
  | 'topUp'
  /** From a debit card into the wallet, for a payment to another user that follows at once. */
  | 'topUpToSend'
  /** From a debit card into the wallet, to pay dues. */
  | 'topUpForDues'
  | 'withdrawal'
  | 'giftCard'
  /** From one user to another. */
  | 'payment'
  /** Boosts and prizes, which the user doesn't have to repay. */
  | 'reward'
  /** Charges that the user owes until they are repaid or waived. */
  | 'advance'
  | 'planFee'
  | 'lateFee'
  /** These reduce what the user owes: a payment, or a fee that the service waives. */
  | 'repayment'
  | 'waiver'
  | 'refund';

/** A transfer between two accounts. Amounts are whole cents. */
export interface Entry {
  id: string;
  /** Counts all entries of the ledger, starting with 1. */
  number: number;
  kind: Kind;
  from: string;
  to: string;
  cents: number;
  at: number;
  name: string;
  /** Shown to the receiver in place of `name`, for example the payer's name. */
  nameForReceiver?: string;
  category: string;
  isRecurring?: boolean;
  /** Shared by all entries of one transfer, for example when it is paid from the wallet and the advance. */
  transferId?: string;
  /** The `id` of the entry that this refund reverses. */
  refundOf?: string;
  note?: string;
}

/**
 * The id of a transaction in the app. A transfer between two accounts of one user is listed twice, so the id contains the
 * account.
 */
export const transactionIdOf = ({ id }: Entry, accountId: string): string => `${id}-${accountId}`;

/** The ledger adds the `id` and the `number`. The default category is "Transfer". */
export type Movement = Omit<Entry, 'id' | 'number' | 'category'> & { category?: string };

/**
 * Transfers between a user's checking account and their wallet. The user's transactions list both sides, so each one
 * names the other.
 */
export const TO_WALLET = { kind: 'deposit', name: 'To Kivo', nameForReceiver: 'From checking' } as const;
export const TO_CHECKING = { kind: 'withdrawal', name: 'To checking', nameForReceiver: 'From Kivo' } as const;

interface Account {
  balance: number;
  entries: Entry[];
}

/**
 * The double-entry ledger of all users. Every entry takes money from one account and adds it to another, so all
 * balances together are always zero.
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
    const booked = { category: 'Transfer', ...entry, id: `txn-${this.count}`, number: this.count };
    this.book(from, -cents, booked);
    this.book(to, cents, booked);
    if (refundOf) this.refunded.add(refundOf);
    return booked;
  }

  private book(id: string, cents: number, entry: Entry) {
    const account = this.accounts.get(id) ?? { balance: 0, entries: [] };
    this.accounts.set(id, account);
    account.balance += cents;
    account.entries.push(entry);
  }

  /** The balance now, or right before the given entry. */
  balance(account: string, before?: Entry): number {
    if (!before) return this.accounts.get(account)?.balance ?? 0;
    return this.of(account)
      .filter(({ number }) => number < before.number)
      .reduce((sum, { to, cents }) => sum + (to === account ? cents : -cents), 0);
  }

  /** In the order in which they were booked. */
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

/** For texts: "$20" or "$1,234.50". */
export const amountText = (cents: number): string =>
  dollars(cents).toLocaleString('en-US', {
    style: 'currency',
    currency: 'USD',
    minimumFractionDigits: cents % 100 ? 2 : 0,
  });

/**
 * Parses an amount in dollars, as text or a number. Returns `undefined` for zero and for anything that isn't an amount.
 */
export function centsOf(amount: unknown): number | undefined {
  const match = /^(\d{1,9})?(?:\.(\d{1,2}))?$/.exec(String(amount ?? ''));
  const cents = Number(match?.[1] ?? 0) * 100 + Number((match?.[2] ?? '').padEnd(2, '0'));
  return cents > 0 ? cents : undefined;
}
