import { type Bank, banks } from '../../banks';
import type { Person } from '../../people/person';
import { histories } from './history';
import { Ledger } from './ledger';

export interface BankAccount {
  id: string;
  institutionId: string;
  bankName: string;
  name: string;
  mask: string;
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

export const DAY = 24 * 3600 * 1000;

/** The balance with us, and what was paid in by card and waits for its review. */
export const WALLET = 'wallet';
export const HELD = 'held';
/** What a person owes: drawn and not repaid, charged and not paid. Their balances are never above zero. */
export const ADVANCE = 'advance';
export const PLAN_FEES = 'plan-fees';
export const LATE_FEES = 'late-fees';
/** Everybody else. */
export const WORLD = 'world';
export const SERVICE = 'kivo';
export const GIFT_CARDS = 'gift-cards';

const accountAt = ({ id, name, accounts: [account] }: Bank): BankAccount => ({
  ...{ id: account!.id, institutionId: id, bankName: name, name: account!.name, mask: account!.mask },
});

/** The accounts, cards and money of one person. */
export class Wallet {
  readonly ledger = new Ledger();
  accounts: BankAccount[] = [];
  cards: Card[] = [];
  /** Whose payments the person has sorted, by what they are. */
  reviews = new Map<string, Set<string>>();

  constructor({ detail, money = {} }: Person, now: number) {
    const own = money.bank ? banks.filter(({ id }) => id === money.bank) : banks;
    this.accounts = own.slice(0, detail.checkingAccountsLinked).map(accountAt);
    const [primary] = this.accounts;
    if (!primary) return;
    const status = String(detail.primaryBankCardStatus ?? '');
    const failures = status === 'failed' ? 1 : 0;
    if (status)
      this.cards.push({
        ...{ id: 'card-1', accountId: primary.id, brand: 'visa', lastFour: '4242', status, failures },
      });
    for (const { id } of this.accounts) this.openWith(id, money.history ?? 'steady', now);
    this.transfer(primary.id, WALLET, 4820, now - 4 * DAY, 'Added money');
    if (money.owes) this.owe(now);
    if (money.hasWithdrawn) {
      this.transfer(ADVANCE, WALLET, 2000, now - 3 * DAY, 'Cash advance');
      this.transfer(WALLET, primary.id, this.ledger.balance(WALLET), now - 3 * DAY, 'Withdrawal');
    }
    if (money.held) this.transfer('fp_visa', HELD, money.held, now - DAY, 'Added money by card');
  }

  private transfer(from: string, to: string, cents: number, at: number, name: string) {
    this.ledger.move({ from, to, cents, at, name, category: 'Transfer' });
  }

  private openWith(account: string, story: keyof typeof histories, now: number) {
    const { opening, days, happenings } = histories[story];
    this.transfer(WORLD, account, opening, now - days * DAY, 'Opening deposit');
    for (const [ago, cents, name, category, isRecurring] of [...happenings].sort((a, b) => b[0] - a[0])) {
      const [from, to] = cents > 0 ? [WORLD, account] : [account, WORLD];
      const at = now - ago * DAY;
      this.ledger.move({ from, to, cents: Math.abs(cents), at, name, category, isRecurring });
    }
  }

  private owe(now: number) {
    this.transfer(ADVANCE, WALLET, 4000, now - 20 * DAY, 'Cash advance');
    this.transfer(PLAN_FEES, SERVICE, 247, now - 12 * DAY, 'Plus plan');
    this.transfer(LATE_FEES, SERVICE, 500, now - 5 * DAY, 'Cash advance repaid late');
  }
}

const wallets = new WeakMap<Person, Wallet>();

export function walletOf(person: Person, now: number): Wallet {
  const wallet = wallets.get(person) ?? new Wallet(person, now);
  wallets.set(person, wallet);
  return wallet;
}
