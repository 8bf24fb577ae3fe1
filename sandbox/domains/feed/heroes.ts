import { dollars, type Entry, total } from '../../money/ledger';
import type { Open } from '../../money/open';
import { dayOf, momentOf } from '../../time';
import { fileOf, iconOf } from '../wallet/categories';
import { categoryOf } from '../wallet/transactions';

/** The layout of a card, and the content of its upper part. */
export interface Look {
  cardTypeId: string;
  primaryCardInfo?: Record<string, unknown>;
}

export const GREEN = '#05944F';
export const RED = '#C02021';
const bars = { pastMonthColor: '#C7D2FE', currentMonthColor: '#324EFF' };
const MOST_MONTHS = 6;

export const inDollars = (cents: number) =>
  dollars(cents).toLocaleString('en-US', { style: 'currency', currency: 'USD' });

export const inWords = (day: string) =>
  new Date(day).toLocaleDateString('en-US', { month: 'long', day: 'numeric', timeZone: 'UTC' });

const monthOf = ({ at }: Entry) => dayOf(at).slice(0, 7);

/** The given month and the months before it, oldest first, as "2026-03". */
export function monthsUntil(last: string, count: number): string[] {
  const [year = 0, month = 1] = last.split('-').map(Number);
  return Array.from({ length: count }, (_, index) =>
    new Date(Date.UTC(year, month - count + index, 1)).toISOString().slice(0, 7),
  );
}

/** The months from the first of these transactions up to the last one, at most six. */
export function monthsOf(entries: readonly Entry[], until = entries.at(-1)): string[] {
  if (!until || !entries[0]) return [];
  const first = monthOf(entries[0]);
  return monthsUntil(monthOf(until), MOST_MONTHS).filter((month) => month >= first);
}

export const graphOf = (entries: readonly Entry[], months: string[]) =>
  months.map((month) => ({
    'yyyy-mm': month,
    amount: dollars(total(entries.filter((entry) => monthOf(entry) === month))),
  }));

const logosOf = (state: Open, entry: Entry) => ({
  merchantLogoId: fileOf(entry.name),
  secondaryCategoryLogoId: iconOf(categoryOf(state, entry)),
});

const isIn = ({ wallet }: Open, { to }: Entry) => wallet.accounts.some(({ id }) => id === to);
const signed = (state: Open, entry: Entry) => (isIn(state, entry) ? entry.cents : -entry.cents);

/** A single amount with a picture. */
export const figure = (state: Open, entry: Entry, heroText: string): Look => ({
  cardTypeId: isIn(state, entry) ? 'pc1' : 'pc12',
  primaryCardInfo: {
    ...logosOf(state, entry),
    merchantName: entry.name,
    heroText,
    heroAmount: dollars(signed(state, entry)),
    heroDate: `on ${inWords(dayOf(entry.at))}`,
    heroImage: isIn(state, entry) ? 'pay-check' : fileOf(categoryOf(state, entry)),
    primaryColor: isIn(state, entry) ? GREEN : undefined,
  },
});

/** A list of transactions, latest first, with its total. */
export const list = (state: Open, entries: readonly Entry[]) => ({
  transactions: entries.toReversed().map((entry) => ({
    ...logosOf(state, entry),
    merchantName: entry.name,
    secondaryCategoryName: categoryOf(state, entry),
    amount: dollars(signed(state, entry)),
    date: momentOf(entry.at),
  })),
  totalAmount: dollars(entries.reduce((sum, entry) => sum + signed(state, entry), 0)),
});

/** Payments to one payee by month. */
export const bill = (state: Open, entries: readonly Entry[]) => ({
  ...logosOf(state, entries.at(-1)!),
  merchantName: entries.at(-1)!.name,
  ...bars,
  graph: graphOf(entries, monthsOf(entries)),
});

/** Spending by month, with the average. */
export function spends(entries: readonly Entry[]) {
  const graph = graphOf(entries, monthsOf(entries));
  const averageSpend = Math.round(graph.reduce((sum, { amount }) => sum + amount, 0) / graph.length);
  return {
    graph,
    ...bars,
    averageSpend,
    averageSpendColor: '#765AE2',
    averageSpendLegend: 'Average',
    disclaimer: 'The dashed line is what you spend in a usual month.',
  };
}
