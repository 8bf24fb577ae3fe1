import { useCallback, useEffect } from 'react';
import { fetcher, type RestResult } from '../api/fetcher';
import type { GraphQLFailure, GraphQLFetchResult } from '../api/graphQLFetcher';
import { config } from '../config/config';
import { useLoad } from './useLoad';

/**
 * The last response from each URL. It is shown until a fresh one has loaded, so a screen that opens again isn't empty.
 */
const cachedResponses = new Map<string, RestResult<unknown>>();

async function request<T>(url: string): Promise<GraphQLFetchResult<RestResult<T>>> {
  const response = await fetcher<T>(url);
  if (!response) return undefined;
  if (response.data === undefined) return { isError: true, error: { statusCode: response.status } };
  cachedResponses.set(url, response);
  return { data: response };
}

interface Resource<T> {
  data?: RestResult<T>;
  isLoading: boolean;
  isError?: GraphQLFailure;
  /** The last request failed. `data` may still hold an earlier response. */
  hasFailed: boolean;
  reload: () => Promise<boolean>;
}

/**
 * Loads data that needs no sign-in, from a path of the backend or, with `isAbsolute`, from a whole URL. `null` loads
 * nothing.
 */
export function useGenericApi<T>(path: string | null, isAbsolute = false): Resource<T> {
  const url = path && (isAbsolute ? path : config.apiUrl + path);
  const load = useCallback(() => (url ? request<T>(url) : Promise.resolve(undefined)), [url]);
  const { loading, start } = useLoad(load);
  useEffect(() => {
    if (url) start();
  }, [url, start]);
  const { hasFailed, error, reload } = loading;
  const data = loading.data ?? (url ? (cachedResponses.get(url) as RestResult<T> | undefined) : undefined);
  return { data, isLoading: !!url && !data && !hasFailed, isError: error, hasFailed, reload };
}
