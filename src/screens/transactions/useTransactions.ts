import { useCallback, useEffect, useRef, useState } from 'react';
import { dataOf } from '../../api/dataOf';
import { graphQLFetcher } from '../../api/graphQLFetcher';
import type { SelectedAccounts } from '../../domains/wallet/TransactionSearchAndFilters';
import { useReconnect } from '../../hooks/useReconnect';
import { transactionsQuery } from '../../operations/wallet';
import { readToken } from '../../stores/readers';
import { useObserved } from '../../stores/useObserved';
import {
  appended,
  type Loaded,
  PAGE_SIZE,
  pagesOf,
  type TransactionListItem,
  withNewFirstPage,
  withUpdatedRows,
} from './pages';

export interface TransactionFilter {
  searchText: string;
  selectedAccounts: SelectedAccounts;
  onlyKivo: boolean;
}

/** Shorter texts would match nearly everything. */
const SHORTEST_SEARCH = 3;

export function queryOf({ searchText, selectedAccounts, onlyKivo }: TransactionFilter) {
  const search = searchText.trim();
  const accountIds = Object.keys(selectedAccounts);
  return {
    search: search.length >= SHORTEST_SEARCH ? search : null,
    ...(accountIds.length && { accountIds }),
    ...(onlyKivo && { source: 'Kivo' }),
  };
}

interface Shown extends Loaded {
  /** The user and the filter that the state belongs to. */
  queryKey: string;
  isLoading: boolean;
  hasFailed: boolean;
}

const emptyList = (queryKey: string): Shown => ({
  queryKey,
  items: [],
  page: 0,
  hasMore: true,
  isLoading: true,
  hasFailed: false,
});

/** Loads transactions page by page. Another filter starts a new list, and late responses to the old one are ignored. */
export function useTransactions(filter: TransactionFilter) {
  const token = useObserved(readToken);
  const query = JSON.stringify(queryOf(filter));
  const queryKey = `${token} ${query}`;
  const [state, setState] = useState(() => emptyList(queryKey));
  const shown = state.queryKey === queryKey ? state : emptyList(queryKey);
  const latest = useRef(shown);
  latest.current = shown;
  const listNumber = useRef(0);
  /** The `listNumber` for which a page is being loaded, or 0. */
  const loadingList = useRef(0);
  const refreshes = useRef({ begun: 0, ended: 0, opened: new Set<string>() }).current;

  // `graphQLFetcher` doesn't sign the user out if their token has expired.
  const fetchPage = useCallback(
    async (page: number): Promise<TransactionListItem[] | undefined> => {
      const input = { ...JSON.parse(query), skip: (page - 1) * PAGE_SIZE, limit: PAGE_SIZE };
      const result = await graphQLFetcher(transactionsQuery, { token, variables: { input } });
      return dataOf(result)?.getTransactions || undefined;
    },
    [token, query],
  );

  const load = useCallback(
    async (page: number) => {
      if (page === 1) listNumber.current += 1;
      const currentList = listNumber.current;
      loadingList.current = currentList;
      // Loading a later page doesn't change the state, because a spinner is shown below the rows anyway.
      if (page === 1 || latest.current.hasFailed)
        setState((before) => ({
          ...(before.queryKey === queryKey ? before : emptyList(queryKey)),
          isLoading: page === 1,
          hasFailed: false,
        }));
      const items = await fetchPage(page);
      // The list was started again while this page was loading.
      if (currentList !== listNumber.current) return;
      loadingList.current = 0;
      setState((before) => {
        const loaded = items ? appended(before, page, items) : before;
        return { ...before, ...loaded, isLoading: false, hasFailed: !items };
      });
    },
    [queryKey, fetchPage],
  );
  useEffect(() => void load(1), [load]);

  /** After an error this loads the same page again. */
  const loadNext = useCallback(async () => {
    if (!loadingList.current) await load(latest.current.page + 1);
  }, [load]);

  useReconnect(shown.hasFailed, loadNext);

  /** Reloads what may have changed while another screen was in front: the newest rows and those that were opened. */
  const refresh = useCallback(
    async (openedId?: string) => {
      // No page has been loaded yet, so this tries the first one again.
      if (!latest.current.page) return loadNext();
      if (openedId) refreshes.opened.add(openedId);
      refreshes.begun += 1;
      const refreshNumber = refreshes.begun;
      const ids = [...refreshes.opened];
      const pages = new Set([1, ...ids.flatMap((id) => pagesOf(latest.current, id))]);
      const results = await Promise.all([...pages].map(fetchPage));
      const [first, ...others] = results.filter((items) => items !== undefined);
      // A newer refresh has loaded all of this already. After an error, the next refresh does.
      if (refreshNumber < refreshes.ended || !first || others.length < pages.size - 1) return;
      refreshes.ended = refreshNumber;
      for (const id of ids) refreshes.opened.delete(id);
      setState((before) =>
        before.queryKey === queryKey
          ? { ...before, ...withNewFirstPage(withUpdatedRows(before, others.flat()), first) }
          : before,
      );
    },
    [queryKey, fetchPage, loadNext, refreshes],
  );

  return { ...shown, loadNext, refresh };
}
