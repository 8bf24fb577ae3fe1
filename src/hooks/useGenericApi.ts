import { useCallback, useEffect } from 'react';
import { fetcher, type RestResult } from '../api/fetcher';
import type { GraphQLFailure, GraphQLFetchResult } from '../api/graphQLFetcher';
import { config } from '../config/config';
import { useLoad } from './useLoad';

/** The last answer from each address: shown at once when somebody comes back, until a fresh one is here. */
const kept = new Map<string, RestResult<unknown>>();

async function ask<T>(url: string): Promise<GraphQLFetchResult<RestResult<T>>> {
  const answer = await fetcher<T>(url);
  if (!answer) return undefined;
  if (answer.data === undefined) return { isError: true, error: { statusCode: answer.status } };
  kept.set(url, answer);
  return { data: answer };
}

interface Resource<T> {
  data?: RestResult<T>;
  isLoading: boolean;
  isError?: GraphQLFailure;
  /** The last try brought nothing. */
  hasFailed: boolean;
  reload: () => Promise<boolean>;
}

/** Something that everybody may read: by its path at the backend, or by a whole address. Without a path nothing is. */
export function useGenericApi<T>(path: string | null, isAbsolute = false): Resource<T> {
  const url = path && (isAbsolute ? path : config.apiUrl + path);
  const load = useCallback(() => (url ? ask<T>(url) : Promise.resolve(undefined)), [url]);
  const { loading, start } = useLoad(load);
  useEffect(() => {
    if (url) start();
  }, [url, start]);
  const { hasFailed, error, reload } = loading;
  const data = loading.data ?? (url ? (kept.get(url) as RestResult<T> | undefined) : undefined);
  return { data, isLoading: !!url && !data && !hasFailed, isError: error, hasFailed, reload };
}
