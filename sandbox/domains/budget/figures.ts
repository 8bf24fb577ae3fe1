import { nextRepayments } from '../../money/dues';
import { dollars, type Entry, total } from '../../money/ledger';
import type { Open } from '../../money/open';
import type { Owner } from '../../money/owner';
import { nextPlanFee } from '../../money/planFees';
import { WORLD } from '../../money/wallet';
import { DAY, dayOf, laterDay } from '../../time';
import { bankEntries } from '../advance/income';
import { groupOf, incomeCategories, spendGroups } from '../wallet/categories';
import { categoryOf } from '../wallet/transactions';

/** Recurring transactions repeat after this number of days. */
const MONTH_DAYS = 30;
const MONTH = MONTH_DAYS * DAY;

/** Monthly limits that users have set, in cents, by category key. */
const limits = new WeakMap<Owner, Map<string, number>>();

export function limitsOf(person: Owner): Map<string, number> {
  const userLimits = limits.get(person) ?? new Map<string, number>();
  limits.set(person, userLimits);
  return userLimits;
}

/** The transactions of one budget category in the last two months. */
export interface Share {
  key: string;
  name: string;
  entries: Entry[];
}

/** The plan's next fee. Without a bank account to charge it is listed under the wallet. */
function planFee(state: Open): Expected[] {
  const { ledger, funds } = state;
  const fee = nextPlanFee(state);
  if (!fee) return [];
  const { from, cents, at } = fee;
  // The user may have moved the last fee to another category, which is saved by its id. The next fee uses the same one.
  const last = ledger.of(from).findLast(({ kind }) => kind === 'planFee');
  const entry = { category: 'Utilities', ...fee, id: last?.id ?? 'plan-fee', number: last?.number ?? 0 };
  return [{ account: from === funds.planFees ? funds.wallet : from, cents: -cents, date: dayOf(at), entry }];
}

/**
 * Repayments that the bank account doesn't cover are left out, because they aren't taken. Each one leaves less money for
 * those after it.
 */
const repayments = (state: Open): Expected[] =>
  nextRepayments(state, 'advance')
    .filter(({ from }, index, all) => total(all.slice(0, index + 1)) <= state.ledger.balance(from))
    .map((repayment, index) => ({
      account: repayment.from,
      cents: -repayment.cents,
      date: dayOf(repayment.at),
      entry: { category: 'Transfer', ...repayment, id: `repayment-${index}`, number: 0 },
    }));

const since = (now: number, entries: Entry[]) =>
  entries.filter(({ at }) => at > now - 2 * MONTH && at <= now);

export function incomeShares(state: Open): Share[] {
  const incoming = since(state.now, bankEntries(state)).filter(({ from }) => from === WORLD);
  return incomeCategories.map((name) => ({
    key: name.toLowerCase(),
    name,
    entries: incoming.filter((entry) => categoryOf(state, entry) === name),
  }));
}

export function spendShares(state: Open): Share[] {
  const fees = state.wallet.accounts.flatMap(({ id }) =>
    state.ledger.of(id).filter(({ kind }) => kind === 'planFee'),
  );
  const outgoing = since(state.now, [...bankEntries(state).filter(({ to }) => to === WORLD), ...fees]);
  return spendGroups.map(({ key, name }) => ({
    key,
    name,
    entries: outgoing.filter((entry) => groupOf(categoryOf(state, entry)).key === key),
  }));
}

/** `month` has the form "2026-03". */
export const inMonth = (entries: Entry[], month: string): Entry[] =>
  entries.filter(({ at }) => dayOf(at).startsWith(month));

/** The user's own limit, or else the average of the last two months, in cents. */
export const projectedCents = ({ person }: Open, { key, entries }: Share): number =>
  limitsOf(person).get(key) ?? Math.round(total(entries) / 2);

export interface Expected {
  account: string;
  /** Negative for money going out. */
  cents: number;
  date: string;
  entry: Entry;
}

/**
 * Recurring transactions of the last month, expected again a month later, the next plan fee, and repayments of the cash
 * advance.
 */
export function expected(state: Open): Expected[] {
  const { wallet, ledger, now } = state;
  const isRecent = ({ at }: Entry) => at > now - MONTH && at <= now;
  const nextOf = (account: string, entry: Entry): Expected => ({
    account,
    cents: entry.to === account ? entry.cents : -entry.cents,
    date: laterDay(dayOf(entry.at), MONTH_DAYS),
    entry,
  });
  return [
    ...wallet.accounts.flatMap(({ id }) =>
      ledger
        .of(id)
        .filter((entry) => entry.isRecurring && entry.kind !== 'planFee' && isRecent(entry))
        .map((entry) => nextOf(id, entry)),
    ),
    ...planFee(state),
    ...repayments(state),
  ].sort((a, b) => a.date.localeCompare(b.date) || a.entry.number - b.entry.number);
}

export const sumOf = (entries: Entry[]): number => dollars(total(entries));
