import { isUnsupported } from './banks';
import type { Owner } from './owner';

export interface BankAccount {
  id: string;
  institutionId: string;
  bankName: string;
  name: string;
  mask: string;
  subtype: string;
  linkedAt: number;
}

/**
 * Access to a user's accounts at one bank: `inactive` until the user signs in to the bank again, `invalid` once the
 * bank has revoked it.
 */
export interface Connection {
  institutionId: string;
  name: string;
  status: 'active' | 'inactive' | 'invalid';
  itemId: string;
  accessToken: string;
  /** When the import of the bank's data ends. */
  readyAt: number;
}

export interface Card {
  id: string;
  accountId: string;
  /** A token that stands for the card number. Seeded cards have the number itself. */
  number: string;
  brand: string;
  lastFour: string;
  status: string;
  /** Failed verifications. */
  failures?: number;
  /** When the latest verification started. */
  checkedSince?: number;
}

/** A reward that the user can draw as cash after completing a task. */
export interface Boost {
  /** Also the name of its ledger account, which counts what was drawn. */
  id: string;
  kind:
    | 'Spends less than Income'
    | 'No Overdraft or NSF'
    | 'No auto-debit failures'
    | 'bankfees_boost'
    | 'cashflow_boost'
    | 'debit_boost'
    | 'subscription_boost'
    | 'account_boost'
    | 'tax_boost'
    | 'brella_boost';
  cents: number;
  offeredAt: number;
  /** The banks that were linked when the boost was offered. */
  banks: string[];
  unlockedAt?: number;
  /** After this time the boost can't be earned or drawn. */
  endsAt?: number;
  /** Progress of a task that has to be completed several times in a row. */
  streak?: { done: number; of: number; isBroken?: boolean };
}

/**
 * Ledger accounts outside of any user's wallet: everybody who isn't a user, the service itself, and the shops that sell
 * gift cards.
 */
export const WORLD = 'world';
export const SERVICE = 'kivo';
export const GIFT_CARDS = 'gift-cards';
/** Holds payments between users until they are claimed or returned. */
export const ON_THE_WAY = 'on-the-way';

/** Account names contain the user's id, because two users may have the same kind of account at the same bank. */
export const accountOf = ({ detail }: Owner, name: string): string => `${name}-${detail.userId}`;

/** The ledger accounts that every user has. */
const fundsOf = (person: Owner) => ({
  /** `held` keeps card payments into the wallet that are under review. */
  wallet: accountOf(person, 'wallet'),
  held: accountOf(person, 'held'),
  /** What the user owes, as a balance of zero or less. */
  advance: accountOf(person, 'advance'),
  planFees: accountOf(person, 'plan-fees'),
  lateFees: accountOf(person, 'late-fees'),
});

/** Whether money can be moved to this bank account. */
export const canWithdrawTo = ({ subtype, institutionId }: BankAccount): boolean =>
  subtype === 'checking' && !isUnsupported(institutionId);

/** A user's accounts, cards and boosts. Balances are in the ledger. */
export class Wallet {
  readonly funds: ReturnType<typeof fundsOf>;
  connections: Connection[] = [];
  accounts: BankAccount[] = [];
  /** `updateCards` keeps them in order: the first card of an account is the one that counts. */
  cards: Card[] = [];
  boosts: Boost[] = [];
  /** Ids of card payments that the user has disputed with the card's bank. */
  disputed = new Set<string>();
  /** When the pending transfer from a bank arrives. Withdrawals wait for it. */
  transferArrivesAt = 0;
  /** The user has disputed a payment with the bank. Withdrawals are blocked until that is settled. */
  isDisputed = false;
  /** Names of payers or payees that the user has marked as, for example, income, by kind. */
  reviews = new Map<string, Set<string>>();
  /** Categories that the user has chosen, by ledger entry id. */
  categories = new Map<string, string>();

  constructor(person: Owner) {
    this.funds = fundsOf(person);
  }

  /**
   * The bank account that the wallet deposits from and withdraws to. An account that can't receive money is only chosen
   * if there is no other, so that users of an unsupported bank can withdraw once they have linked another one.
   */
  get primary(): BankAccount | undefined {
    return this.accounts.find(canWithdrawTo) ?? this.accounts.find(({ subtype }) => subtype === 'checking');
  }
}
