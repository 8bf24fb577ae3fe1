import { useCallback, useEffect, useRef, useState } from 'react';
import { dataOf } from '../api/dataOf';
import type { GraphQLFailure, GraphQLFetchResult } from '../api/graphQLFetcher';
import { useReconnect } from './useReconnect';

export interface Loading<T> {
  /** What came last. It stays while the same is loaded anew, and when that fails. */
  data?: T;
  /** Nothing has come yet, and nothing has failed. */
  isLoading: boolean;
  /** The last try brought nothing: without `data` the page has to say so. */
  hasFailed: boolean;
  /** Why, unless the phone was offline. */
  error?: GraphQLFailure;
  /** Loads anew, and tells whether that brought something. `LoadFailed` takes it as it is. */
  reload: () => Promise<boolean>;
}

interface Shown<T> {
  of: unknown;
  data?: T;
  hasFailed?: boolean;
  error?: GraphQLFailure;
}

/** What failed and still stands on a page, each with the way to ask for it once more. */
const failed = new Set<(anew: boolean) => unknown>();

/** Where several things failed together, the first that comes after all brings the others along. */
function useOthers(run: (anew: boolean) => unknown, { data, hasFailed }: Shown<unknown>, shown: object) {
  const wasMissing = useRef(false);
  useEffect(() => {
    if (hasFailed) {
      wasMissing.current = true;
      failed.add(run);
      return () => void failed.delete(run);
    }
    if (!data || !wasMissing.current) return;
    wasMissing.current = false;
    const others = [...failed];
    failed.clear();
    for (const ask of others) ask(false);
  }, [shown, run]);
}

/**
 * What all hooks that load have in common. Another `load` is another thing to show: what was shown of the last one
 * goes. So it changes with the person and the filter, and with nothing else.
 */
export function useLoad<T>(load: (anew: boolean) => Promise<GraphQLFetchResult<T>>) {
  const [shown, setShown] = useState<Shown<T>>({ of: load });
  const tries = useRef({ begun: 0, ended: 0 }).current;

  const run = useCallback(
    async (anew: boolean) => {
      tries.begun += 1;
      const own = tries.begun;
      const answer = await load(anew).catch((): GraphQLFetchResult<T> => ({ isError: true, error: {} }));
      const data = dataOf(answer);
      // A later try may have brought what is newer.
      if (own < tries.ended) return !!data;
      tries.ended = own;
      const error = answer?.isError ? answer.error : undefined;
      setShown((before) =>
        data
          ? { of: load, data }
          : { of: load, data: before.of === load ? before.data : undefined, hasFailed: true, error },
      );
      return !!data;
    },
    [load],
  );
  const reload = useCallback(() => {
    failed.delete(run);
    return run(true);
  }, [run]);
  const start = useCallback(() => void run(false), [run]);

  const current: Shown<T> = shown.of === load ? shown : { of: load };
  const { data, hasFailed = false, error } = current;

  useOthers(run, current, shown);
  useReconnect(hasFailed, reload, !error);

  const loading: Loading<T> = { data, isLoading: !data && !hasFailed, hasFailed, error, reload };
  return { loading, start };
}
