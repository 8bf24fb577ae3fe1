import { dollars, type Entry, total } from '../../money/ledger';
import type { Open } from '../../money/open';
import type { Owner } from '../../money/owner';
import { nextPlanFee } from '../../money/planFees';
import { WORLD } from '../../money/wallet';
import { DAY, dayOf } from '../../time';
import { bankEntries } from '../advance/income';
import { categoryOf } from '../wallet/transactions';
import { groupOf, incomeCategories, spendGroups } from './categories';

/** Payments that come again do so after as many days. */
const MONTH = 30 * DAY;

/** What a person wants to spend or get in a month, in cents, by the key of the category. */
const limits = new WeakMap<Owner, Map<string, number>>();

export function limitsOf(person: Owner): Map<string, number> {
  const own = limits.get(person) ?? new Map<string, number>();
  limits.set(person, own);
  return own;
}

/** What belongs together in a budget: its movements of the last two months. */
export interface Share {
  key: string;
  name: string;
  entries: Entry[];
}

/** Whoever has no account for it owes the fee to us. */
function planFee(state: Open): Expected[] {
  const { ledger, funds } = state;
  const fee = nextPlanFee(state);
  if (!fee) return [];
  const { from, cents, at } = fee;
  // It goes where the last one was put.
  const last = ledger.of(from).findLast(({ kind }) => kind === 'planFee');
  const entry = { category: 'Utilities', ...fee, id: last?.id ?? 'plan-fee', number: last?.number ?? 0 };
  return [{ account: from === funds.planFees ? funds.wallet : from, cents: -cents, date: dayOf(at), entry }];
}

const since = (now: number, entries: Entry[]) =>
  entries.filter(({ at }) => at > now - 2 * MONTH && at <= now);

export function incomeShares(state: Open): Share[] {
  const came = since(state.now, bankEntries(state)).filter(({ from }) => from === WORLD);
  return incomeCategories.map((name) => ({
    key: name.toLowerCase(),
    name,
    entries: came.filter((entry) => categoryOf(state, entry) === name),
  }));
}

export function spendShares(state: Open): Share[] {
  const fees = state.wallet.accounts.flatMap(({ id }) =>
    state.ledger.of(id).filter(({ kind }) => kind === 'planFee'),
  );
  const went = since(state.now, [...bankEntries(state).filter(({ to }) => to === WORLD), ...fees]);
  return spendGroups.map(({ key, name }) => ({
    key,
    name,
    entries: went.filter((entry) => groupOf(categoryOf(state, entry)).key === key),
  }));
}

/** "2026-03": the movements of one month. */
export const inMonth = (entries: Entry[], month: string): Entry[] =>
  entries.filter(({ at }) => dayOf(at).startsWith(month));

/** What a month usually brings, unless the person has said what it may. */
export const projectedCents = ({ person }: Open, { key, entries }: Share): number =>
  limitsOf(person).get(key) ?? Math.round(total(entries) / 2);

export interface Expected {
  account: string;
  /** Negative for money out. */
  cents: number;
  date: string;
  entry: Entry;
}

/** What came or went by itself within a month does so again a month later; our own fee comes with its plan. */
export function expected(state: Open): Expected[] {
  const { wallet, ledger, now } = state;
  const isRecent = ({ at }: Entry) => at > now - MONTH && at <= now;
  const again = (account: string, entry: Entry): Expected => ({
    account,
    cents: entry.to === account ? entry.cents : -entry.cents,
    date: dayOf(entry.at + MONTH),
    entry,
  });
  return [
    ...wallet.accounts.flatMap(({ id }) =>
      ledger
        .of(id)
        .filter((entry) => entry.isRecurring && entry.kind !== 'planFee' && isRecent(entry))
        .map((entry) => again(id, entry)),
    ),
    ...planFee(state),
  ].sort((a, b) => a.date.localeCompare(b.date) || a.entry.number - b.entry.number);
}

export const sumOf = (entries: Entry[]): number => dollars(total(entries));
