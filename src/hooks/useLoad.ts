import { useCallback, useEffect, useRef, useState } from 'react';
import { dataOf } from '../api/dataOf';
import type { GraphQLFailure, GraphQLFetchResult } from '../api/graphQLFetcher';
import { useReconnect } from './useReconnect';

export interface Loading<T> {
  /** The last data that loaded. It stays during a refetch, and after one that failed. */
  data?: T;
  /** True until the first request ends, also before it starts. */
  isLoading: boolean;
  /** The last request failed. Without `data` the screen has to show that. */
  hasFailed: boolean;
  /** `undefined` if the phone was offline. */
  error?: GraphQLFailure;
  /** Refetches, and resolves with whether that succeeded. Fits the `onRetry` of `LoadFailed`. */
  reload: () => Promise<boolean>;
}

interface Outcome<T> {
  load: unknown;
  data?: T;
  hasFailed?: boolean;
  error?: GraphQLFailure;
}

/** The `run` functions of all mounted hooks whose last request failed. */
const failedLoads = new Set<(isRefetch: boolean) => unknown>();

/**
 * After a failed load succeeds, retries all others that failed, so that the user doesn't have to press every "Try
 * again".
 */
function useRetryOthers(
  run: (isRefetch: boolean) => unknown,
  { data, hasFailed }: Outcome<unknown>,
  outcome: object,
) {
  const wasMissing = useRef(false);
  useEffect(() => {
    if (hasFailed) {
      wasMissing.current = true;
      failedLoads.add(run);
      return () => void failedLoads.delete(run);
    }
    if (!data || !wasMissing.current) return;
    wasMissing.current = false;
    const others = [...failedLoads];
    failedLoads.clear();
    for (const retry of others) retry(false);
  }, [outcome, run]);
}

/**
 * The basis of all loading hooks. When `load` is another function, the data of the last one is dropped. So memoize it,
 * and let it change only with the user and the filter.
 */
export function useLoad<T>(load: (isRefetch: boolean) => Promise<GraphQLFetchResult<T>>) {
  const [outcome, setOutcome] = useState<Outcome<T>>({ load });
  const requests = useRef({ started: 0, finished: 0 }).current;

  const run = useCallback(
    async (isRefetch: boolean) => {
      requests.started += 1;
      const requestId = requests.started;
      const response = await load(isRefetch).catch(
        (): GraphQLFetchResult<T> => ({ isError: true, error: {} }),
      );
      const data = dataOf(response);
      // A later request may have finished first, and its data is newer.
      if (requestId < requests.finished) return !!data;
      requests.finished = requestId;
      const error = response?.isError ? response.error : undefined;
      setOutcome((previous) =>
        data
          ? { load, data }
          : { load, data: previous.load === load ? previous.data : undefined, hasFailed: true, error },
      );
      return !!data;
    },
    [load],
  );
  const reload = useCallback(() => {
    failedLoads.delete(run);
    return run(true);
  }, [run]);
  const start = useCallback(() => void run(false), [run]);

  const current: Outcome<T> = outcome.load === load ? outcome : { load };
  const { data, hasFailed = false, error } = current;

  useRetryOthers(run, current, outcome);
  useReconnect(hasFailed, reload, !error);

  const loading: Loading<T> = { data, isLoading: !data && !hasFailed, hasFailed, error, reload };
  return { loading, start };
}
