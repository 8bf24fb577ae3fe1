import type { Owner } from './owner';

export interface BankAccount {
  id: string;
  institutionId: string;
  bankName: string;
  name: string;
  mask: string;
  subtype: string;
}

/** The way to a person's accounts at one bank: "inactive" until it is renewed, "invalid" when the bank ended it. */
export interface Connection {
  institutionId: string;
  name: string;
  status: 'active' | 'inactive' | 'invalid';
  itemId: string;
  accessToken: string;
  /** Until then the bank is still being read. */
  readyAt: number;
}

export interface Card {
  id: string;
  accountId: string;
  /** The alias of its number: the number itself stays in the vault. */
  number?: string;
  brand: string;
  lastFour: string;
  status: string;
  /** How often it could not be verified. */
  failures?: number;
  /** Since when it is being verified once more. */
  checkedSince?: number;
}

/** Money of ours for something that the person does. */
export interface Boost {
  /** Its account: what was drawn of it stands there. */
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
  /** The banks that were linked by then. */
  banks: string[];
  unlockedAt?: number;
  /** After that it is neither offered nor usable. */
  endsAt?: number;
  /** A boost for something done several times on end. */
  streak?: { done: number; of: number; isBroken?: boolean };
}

/** Those with whom people here deal: everybody else, we, and the shops whose gift cards we sell. */
export const WORLD = 'world';
export const SERVICE = 'kivo';
export const GIFT_CARDS = 'gift-cards';
/** What one person has sent and the other doesn't have yet. */
export const ON_THE_WAY = 'on-the-way';

/** An account of one person: two people may have the same kind of account at the same bank. */
export const accountOf = ({ detail }: Owner, name: string): string => `${name}-${detail.userId}`;

/** The accounts that everybody has with us. */
const fundsOf = (person: Owner) => ({
  /** The balance, and what was paid in by card and waits for its review. */
  wallet: accountOf(person, 'wallet'),
  held: accountOf(person, 'held'),
  /** What a person owes: drawn and not repaid, charged and not paid. These are never above zero. */
  advance: accountOf(person, 'advance'),
  planFees: accountOf(person, 'plan-fees'),
  lateFees: accountOf(person, 'late-fees'),
});

/** Where one person's money is. How much there is stands in the ledger. */
export class Wallet {
  readonly funds: ReturnType<typeof fundsOf>;
  connections: Connection[] = [];
  accounts: BankAccount[] = [];
  cards: Card[] = [];
  boosts: Boost[] = [];
  /** Payments by card that the person has disputed there, by their ids. */
  disputed = new Set<string>();
  /** A transfer from a bank arrives then. */
  transferArrivesAt = 0;
  /** A bank asks a whole payment back: until that is settled nothing leaves. */
  isDisputed = false;
  /** Whose payments the person has sorted, by what they are. */
  reviews = new Map<string, Set<string>>();
  /** What the person says a movement was for, by its id. */
  categories = new Map<string, string>();

  constructor(person: Owner) {
    this.funds = fundsOf(person);
  }

  /** The account that money moves through. */
  get primary(): BankAccount | undefined {
    return this.accounts.find(({ subtype }) => subtype === 'checking');
  }
}
