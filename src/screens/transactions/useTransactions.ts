import { useEffect, useMemo, useSyncExternalStore } from 'react';
import { dataOf } from '../../api/dataOf';
import { graphQLFetcher } from '../../api/graphQLFetcher';
import type { SelectedAccounts } from '../../domains/wallet/TransactionSearchAndFilters';
import { useReconnect } from '../../hooks/useReconnect';
import { transactionsQuery } from '../../operations/wallet';
import { readToken } from '../../stores/readers';
import { useObserved } from '../../stores/useObserved';
import { createPagedList, PAGE_SIZE } from './pagedList';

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

/** Loads transactions page by page. Another user or filter starts a new list. */
export function useTransactions(filter: TransactionFilter) {
  const token = useObserved(readToken);
  const query = JSON.stringify(queryOf(filter));
  const list = useMemo(
    () =>
      createPagedList(async (page) => {
        const input = { ...JSON.parse(query), skip: (page - 1) * PAGE_SIZE, limit: PAGE_SIZE };
        // `graphQLFetcher` doesn't sign the user out if their token has expired.
        const result = await graphQLFetcher(transactionsQuery, { token, variables: { input } });
        return dataOf(result)?.getTransactions || undefined;
      }),
    [token, query],
  );
  const { loadNext, refresh } = list;
  const shown = useSyncExternalStore(list.subscribe, list.read);
  useEffect(() => void loadNext(), [loadNext]);
  useReconnect(shown.hasFailed, loadNext);
  useReconnect(shown.isOutdated, refresh);
  return { ...shown, queryKey: `${token} ${query}`, loadNext, refresh };
}
