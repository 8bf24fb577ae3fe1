import { useEffect } from 'react';
import type { GraphQLFetchResult } from '../../api/graphQLFetcher';
import { useLoad } from '../../hooks/useLoad';
import { readUser } from '../../stores/readers';
import { useObserved } from '../../stores/useObserved';
import { loadUser } from './renewUser';

const load = async (): Promise<GraphQLFetchResult<true>> =>
  (await loadUser()) ? { data: true } : { isError: true, error: {} };

/** Returns the stored user record and requests a fresh one, which then appears on all screens at once. */
export function useUserData() {
  const data = useObserved(readUser);
  const { loading, start } = useLoad(load);
  useEffect(start, [start]);
  const { isLoading, hasFailed, reload } = loading;
  return { data, isLoading, hasFailed, reload };
}
