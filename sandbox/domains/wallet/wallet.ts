import { banks } from '../../banks';
import type { Person } from '../../people/people';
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
}

const DAY = 24 * 3600 * 1000;

/** The balance with us, and the advance that a person has drawn and not repaid. */
export const WALLET = 'wallet';
export const ADVANCE = 'advance';
const WORLD = 'world';

/** What happens in a bank account each month: days ago, cents (negative for money out), who and what for. */
const MONTH = [
  [1, -1249, 'Corner Market', 'Groceries'],
  [2, -1599, 'Streamline', 'Entertainment', true],
  [3, -4210, 'Metro Fuel', 'Transportation'],
  [6, 142_500, 'Brightside Payroll', 'Income', true],
  [8, -2785, 'Noodle House', 'Restaurants'],
  [11, -8240, 'City Power', 'Utilities', true],
  [15, -6318, 'Green Basket', 'Groceries'],
  [20, 142_500, 'Brightside Payroll', 'Income', true],
  [22, -118_000, 'Oakview Apartments', 'Rent', true],
  [26, -4500, 'Talkline Mobile', 'Phone', true],
] as const;

/** The accounts, cards and money of one person. */
export class Wallet {
  readonly ledger = new Ledger();
  accounts: BankAccount[] = [];
  cards: Card[] = [];

  constructor({ detail }: Person, now: number) {
    this.accounts = banks
      .slice(0, detail.checkingAccountsLinked)
      .map(({ id, name, accounts: [account] }) => ({
        ...{ id: account!.id, institutionId: id, bankName: name },
        ...{ name: account!.name, mask: account!.mask },
      }));
    const [primary] = this.accounts;
    if (!primary) return;
    const status = String(detail.primaryBankCardStatus ?? '');
    if (status)
      this.cards.push({ id: 'card-1', accountId: primary.id, brand: 'visa', lastFour: '4242', status });
    for (const { id } of this.accounts) this.openWith(id, now);
    const at = now - 4 * DAY;
    this.ledger.move({
      from: primary.id,
      to: WALLET,
      cents: 4820,
      at,
      name: 'Added money',
      category: 'Transfer',
    });
  }

  private openWith(account: string, now: number) {
    const opening = {
      from: WORLD,
      to: account,
      cents: 61_240,
      name: 'Opening deposit',
      category: 'Transfer',
    };
    this.ledger.move({ ...opening, at: now - 90 * DAY });
    for (const month of [1, 0])
      for (const [days, cents, name, category, isRecurring] of [...MONTH].reverse()) {
        const [from, to] = cents > 0 ? [WORLD, account] : [account, WORLD];
        const at = now - (days + month * 30) * DAY;
        this.ledger.move({ from, to, cents: Math.abs(cents), at, name, category, isRecurring });
      }
  }
}

const wallets = new WeakMap<Person, Wallet>();

export function walletOf(person: Person, now: number): Wallet {
  const wallet = wallets.get(person) ?? new Wallet(person, now);
  wallets.set(person, wallet);
  return wallet;
}
