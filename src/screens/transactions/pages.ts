import type { ResultOf } from '../../operations/graphql';
import type { transactionsQuery } from '../../operations/wallet';
import { filterDuplicates } from '../../utils/records';

export type TransactionListItem = NonNullable<ResultOf<typeof transactionsQuery>['getTransactions']>[number];

export const PAGE_SIZE = 30;

export interface Loaded {
  /** Newest first, without duplicates. */
  items: TransactionListItem[];
  /** The last page that was loaded, starting with 1. */
  page: number;
  hasMore: boolean;
}

export function appended(before: Loaded, page: number, more: TransactionListItem[]): Loaded {
  const items = filterDuplicates([...before.items, ...more]);
  // A refresh has lowered `page` while this page was loading, so the page after it still has to be loaded.
  if (page !== before.page + 1) return { ...before, items };
  return { items, page, hasMore: more.length === PAGE_SIZE };
}

/** How many rows may have been added above a row since it was loaded. A payment that is returned adds two. */
const MAX_NEW_ROWS = 5;

/** The pages that can contain the row by now. */
export function pagesOf({ items }: Loaded, id: string): number[] {
  const index = items.findIndex(({ _id }) => _id === id);
  return index < 0 ? [] : [index, index + MAX_NEW_ROWS].map((at) => Math.floor(at / PAGE_SIZE) + 1);
}

/** Replaces the newest rows by a first page that was loaded again. Older rows stay. */
export function withNewFirstPage(before: Loaded, fresh: TransactionListItem[]): Loaded {
  if (fresh.length < PAGE_SIZE) return { items: fresh, page: 1, hasMore: false };
  const end = fresh.at(-1)?.date ?? '';
  const older = before.items.filter(({ date }) => (date ?? '') <= end);
  const items = filterDuplicates([...fresh, ...older]);
  // If rows were deleted, the next page starts earlier. Rows that it loads a second time are left out.
  const page = Math.min(before.page, Math.floor(items.length / PAGE_SIZE));
  return { ...before, items, page };
}

/** Updates the loaded rows from a page that was loaded again. */
export const withUpdatedRows = (before: Loaded, fresh: TransactionListItem[]): Loaded => {
  const byId = new Map(fresh.map((item) => [item._id, item]));
  return { ...before, items: before.items.map((item) => byId.get(item._id) ?? item) };
};
