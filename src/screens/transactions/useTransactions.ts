import { useCallback, useEffect, useRef, useState } from 'react';
import { graphQLFetcher } from '../../api/graphQLFetcher';
import type { SelectedAccounts } from '../../domains/wallet/TransactionSearchAndFilters';
import { transactionsQuery } from '../../operations/wallet';
import { onConnectivity } from '../../platform/connectivity';
import { stores } from '../../stores/stores';
import { useObserved } from '../../stores/useObserved';
import { appended, changed, type Loaded, PAGE_SIZE, renewed, type TransactionListItem } from './pages';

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
  ...{ of, items: [], page: 0, hasMore: true },
  ...{ isLoading: true, hasFailed: false },
});

const readToken = () => stores.session.idToken;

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

  // An expired token doesn't sign out from here.
  const fetchPage = useCallback(
    async (page: number): Promise<TransactionListItem[] | undefined> => {
      const input = { ...JSON.parse(query), skip: (page - 1) * PAGE_SIZE, limit: PAGE_SIZE };
      const answer = await graphQLFetcher(transactionsQuery, { token, variables: { input } });
      return (answer && !answer.isError && answer.data?.getTransactions) || undefined;
    },
    [token, query],
  );

  const load = useCallback(
    async (page: number) => {
      if (page === 1) turn.current += 1;
      const own = turn.current;
      latest.current = { ...latest.current, isLoading: true };
      setState((before) => ({
        ...(before.of === of ? before : nothing(of)),
        isLoading: true,
        hasFailed: false,
      }));
      const items = await fetchPage(page);
      // The list has begun anew since.
      if (own !== turn.current) return;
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
    if (!latest.current.isLoading) await load(latest.current.page + 1);
  }, [load]);

  // Once the connection is back, the list goes on without being asked.
  const { hasFailed } = shown;
  useEffect(() => {
    if (!hasFailed) return;
    let wasOffline = false;
    return onConnectivity((isConnected) => {
      if (isConnected && wasOffline) loadNext();
      wasOffline = !isConnected;
    });
  }, [hasFailed, loadNext]);

  /** What may have changed while a page with one transaction was open: that row, and the newest ones. */
  const refresh = useCallback(
    async (openedId?: string) => {
      const index = latest.current.items.findIndex(({ _id }) => _id === openedId);
      const page = Math.floor(index / PAGE_SIZE) + 1;
      const [first, other] = await Promise.all([fetchPage(1), page > 1 ? fetchPage(page) : undefined]);
      setState((before) => {
        if (before.of !== of || before.isLoading || !first) return before;
        return { ...before, ...renewed(other ? changed(before, other) : before, first) };
      });
    },
    [of, fetchPage],
  );

  return { ...shown, loadNext, refresh };
}
