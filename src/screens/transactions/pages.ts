import type { ResultOf } from '../../operations/graphql';
import type { transactionsQuery } from '../../operations/wallet';
import { filterDuplicates } from '../../utils/records';

export type TransactionListItem = NonNullable<ResultOf<typeof transactionsQuery>['getTransactions']>[number];

export const PAGE_SIZE = 30;

export interface Loaded {
  /** Newest first, each once. */
  items: TransactionListItem[];
  /** The last page that was asked for, from 1. */
  page: number;
  hasMore: boolean;
}

export function appended(before: Loaded, page: number, more: TransactionListItem[]): Loaded {
  const items = filterDuplicates([...before.items, ...more]);
  // Rows that have gone meanwhile have moved the next page up: it is still to come.
  if (page !== before.page + 1) return { ...before, items };
  return { items, page, hasMore: more.length === PAGE_SIZE };
}

/** A payment that comes back adds two rows at the top, and others may have come meanwhile. */
const MOST_NEW = 5;

/** The pages on which a row may stand by now. */
export function pagesOf({ items }: Loaded, id: string): number[] {
  const place = items.findIndex(({ _id }) => _id === id);
  return place < 0 ? [] : [place, place + MOST_NEW].map((at) => Math.floor(at / PAGE_SIZE) + 1);
}

/** The first page anew: what is newer than its end is as it says, and older rows stay below. */
export function renewed(before: Loaded, fresh: TransactionListItem[]): Loaded {
  if (fresh.length < PAGE_SIZE) return { items: fresh, page: 1, hasMore: false };
  const end = fresh.at(-1)?.date ?? '';
  const older = before.items.filter(({ date }) => (date ?? '') <= end);
  const items = filterDuplicates([...fresh, ...older]);
  // Rows may have gone: then the next page begins earlier, and what it brings twice is left out.
  const page = Math.min(before.page, Math.floor(items.length / PAGE_SIZE));
  return { ...before, items, page };
}

/** Another page anew: its rows may say something else now. */
export const changed = (before: Loaded, fresh: TransactionListItem[]): Loaded => {
  const byId = new Map(fresh.map((item) => [item._id, item]));
  return { ...before, items: before.items.map((item) => byId.get(item._id) ?? item) };
};
