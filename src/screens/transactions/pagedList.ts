import type { ResultOf } from '../../operations/graphql';
import type { transactionsQuery } from '../../operations/wallet';
import { filterDuplicates } from '../../utils/records';

export type TransactionListItem = NonNullable<ResultOf<typeof transactionsQuery>['getTransactions']>[number];

export const PAGE_SIZE = 30;

/** A refresh requests this many pages at once. Phones send only a few requests at a time, and other screens need some. */
const PAGES_AT_ONCE = 3;

interface Loaded {
  /** Newest first, without duplicates. */
  items: TransactionListItem[];
  /** The last page that was loaded, starting with 1. */
  page: number;
  hasMore: boolean;
}

const nothingLoaded: Loaded = { items: [], page: 0, hasMore: true };

const appended = ({ items, page }: Loaded, next: TransactionListItem[]): Loaded => ({
  items: filterDuplicates([...items, ...next]),
  page: page + 1,
  hasMore: next.length === PAGE_SIZE,
});

function countRepeated(items: TransactionListItem[], next: TransactionListItem[]): number {
  const ids = new Set(items.map(({ _id }) => _id));
  return next.filter(({ _id }) => ids.has(_id)).length;
}

interface Shown extends Loaded {
  isLoading: boolean;
  hasFailed: boolean;
  /** The last refresh has failed, so rows can be missing between the others. */
  isOutdated: boolean;
}

/**
 * A list that loads page by page. `fetchPage` returns `undefined` if its request fails.
 *
 * Transactions can be added anywhere in the list, for example when a bank is linked, and each of them moves the older
 * ones towards later pages. So a refresh loads all pages again that were loaded before.
 */
export function createPagedList(fetchPage: (page: number) => Promise<TransactionListItem[] | undefined>) {
  let state: Shown = { ...nothingLoaded, isLoading: true, hasFailed: false, isOutdated: false };
  let isLoadingNext = false;
  /** Some backends repeat rows at the border of two pages although nothing was added. */
  let usuallyRepeated = 0;
  let startedRefreshes = 0;
  let completedRefreshes = 0;
  const listeners = new Set<() => void>();

  function update(change: Partial<Shown>): void {
    state = { ...state, ...change };
    for (const listener of listeners) listener();
  }

  /** After an error this loads the same page again. */
  async function loadNext(): Promise<void> {
    if (isLoadingNext) return;
    isLoadingNext = true;
    const refreshesBefore = completedRefreshes;
    // Loading a later page doesn't change the state, because a spinner is shown below the rows anyway.
    if (!state.page || state.hasFailed) update({ isLoading: !state.page, hasFailed: false });
    const next = await fetchPage(state.page + 1);
    isLoadingNext = false;
    // A refresh has changed the rows before this page, so it may not follow them any more.
    if (completedRefreshes !== refreshesBefore) return loadNext();
    if (!next) return update({ isLoading: false, hasFailed: true });
    const { isOutdated, items } = state;
    const last = items.at(-1);
    const repeated = countRepeated(items, next);
    // If rows were added to the pages before this one, it repeats older rows or begins with a newer one.
    const isMoved = repeated > usuallyRepeated || (!!last && (next[0]?.date ?? '') > (last.date ?? ''));
    update({ ...appended(state, next), isLoading: false });
    if (!isOutdated && !isMoved) return;
    const before = state.items;
    await refresh();
    const isUnchanged = before.every(({ _id }, index) => state.items[index]?._id === _id);
    if (completedRefreshes > refreshesBefore && isUnchanged)
      usuallyRepeated = Math.max(usuallyRepeated, repeated);
  }

  async function refresh(): Promise<void> {
    // No page has been loaded yet, so this tries the first one again.
    if (!state.page) return loadNext();
    startedRefreshes += 1;
    const refreshNumber = startedRefreshes;
    let loaded = nothingLoaded;
    // The user can scroll on meanwhile, which adds pages.
    while (loaded.page < state.page) {
      const { page } = loaded;
      const count = Math.min(PAGES_AT_ONCE, state.page - page);
      const requests = Array.from({ length: count }, (_, index) => fetchPage(page + index + 1));
      const pages = (await Promise.all(requests)).filter((items) => items !== undefined);
      // A newer refresh loads all of this too.
      if (refreshNumber < startedRefreshes) return;
      if (pages.length < count) return update({ isOutdated: true });
      loaded = pages.reduce(appended, loaded);
    }
    completedRefreshes += 1;
    update({ ...loaded, isOutdated: false });
  }

  return {
    read: () => state,
    subscribe(listener: () => void) {
      listeners.add(listener);
      return () => void listeners.delete(listener);
    },
    loadNext,
    refresh,
  };
}
