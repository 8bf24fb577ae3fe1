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
  changed,
  type Loaded,
  PAGE_SIZE,
  pagesOf,
  renewed,
  type TransactionListItem,
} from './pages';

export interface TransactionFilter {
  searchText: string;
  selectedAccounts: SelectedAccounts;
  onlyKivo: boolean;
}

/** One or two letters would find nearly everything. */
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
  /** The person and the filter that all of this belongs to. */
  of: string;
  isLoading: boolean;
  hasFailed: boolean;
}

const nothing = (of: string): Shown => ({
  of,
  items: [],
  page: 0,
  hasMore: true,
  isLoading: true,
  hasFailed: false,
});

/** What moved, page by page. Another filter begins anew, and answers to the last one are left alone. */
export function useTransactions(filter: TransactionFilter) {
  const token = useObserved(readToken);
  const query = JSON.stringify(queryOf(filter));
  const of = `${token} ${query}`;
  const [state, setState] = useState(() => nothing(of));
  const shown = state.of === of ? state : nothing(of);
  const latest = useRef(shown);
  latest.current = shown;
  const turn = useRef(0);
  /** The turn that waits for a page. */
  const loading = useRef(0);
  const refreshes = useRef({ begun: 0, ended: 0, opened: new Set<string>() }).current;

  // An expired token doesn't sign out from here.
  const fetchPage = useCallback(
    async (page: number): Promise<TransactionListItem[] | undefined> => {
      const input = { ...JSON.parse(query), skip: (page - 1) * PAGE_SIZE, limit: PAGE_SIZE };
      const answer = await graphQLFetcher(transactionsQuery, { token, variables: { input } });
      return dataOf(answer)?.getTransactions || undefined;
    },
    [token, query],
  );

  const load = useCallback(
    async (page: number) => {
      if (page === 1) turn.current += 1;
      const own = turn.current;
      loading.current = own;
      // A later page that is merely on its way draws nothing: a spinner stands below the rows as it is.
      if (page === 1 || latest.current.hasFailed)
        setState((before) => ({
          ...(before.of === of ? before : nothing(of)),
          isLoading: page === 1,
          hasFailed: false,
        }));
      const items = await fetchPage(page);
      // The list has begun anew since.
      if (own !== turn.current) return;
      loading.current = 0;
      setState((before) => {
        const loaded = items ? appended(before, page, items) : before;
        return { ...before, ...loaded, isLoading: false, hasFailed: !items };
      });
    },
    [of, fetchPage],
  );
  useEffect(() => void load(1), [load]);

  /** After the failure of a page it is the same one that comes next. */
  const loadNext = useCallback(async () => {
    if (!loading.current) await load(latest.current.page + 1);
  }, [load]);

  useReconnect(shown.hasFailed, loadNext);

  /** What may have changed while another page was in front: the newest rows, and those that were opened. */
  const refresh = useCallback(
    async (openedId?: string) => {
      // Nothing is there yet: whoever is back tries again.
      if (!latest.current.page) return loadNext();
      if (openedId) refreshes.opened.add(openedId);
      refreshes.begun += 1;
      const own = refreshes.begun;
      const ids = [...refreshes.opened];
      const pages = new Set([1, ...ids.flatMap((id) => pagesOf(latest.current, id))]);
      const answers = await Promise.all([...pages].map(fetchPage));
      const [first, ...others] = answers.filter((items) => items !== undefined);
      // A newer one has brought all of this already. What failed comes with the next.
      if (own < refreshes.ended || !first || others.length < pages.size - 1) return;
      refreshes.ended = own;
      for (const id of ids) refreshes.opened.delete(id);
      setState((before) =>
        before.of === of ? { ...before, ...renewed(changed(before, others.flat()), first) } : before,
      );
    },
    [of, fetchPage, loadNext, refreshes],
  );

  return { ...shown, loadNext, refresh };
}
