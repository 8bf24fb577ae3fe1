import type { TadaDocumentNode } from 'gql.tada';
import { useCallback, useEffect } from 'react';
import { readToken } from '../stores/readers';
import { useObserved } from '../stores/useObserved';
import { useAnotherDay, useInView } from './onReturn';
import { type Loading, useLoad } from './useLoad';
import { useSharedFetch } from './useSharedFetch';

interface Options<V> {
  variables?: V;
  isVGS?: boolean;
  keepsSession?: boolean;
}

/** A query that only loads when `start` or `loading.reload` is called. */
export function useGraphQLLater<T extends object, V>(
  document: TadaDocumentNode<T, V>,
  options: Options<V> = {},
) {
  const idToken = useObserved(readToken);
  const fetch = useSharedFetch();
  const load = useCallback(
    (isRefetch: boolean) => fetch(isRefetch)(document, options),
    [document, fetch, idToken, JSON.stringify(options)],
  );
  return useLoad(load);
}

/**
 * A query that loads when its component appears, and again when the variables, the user or the day change:
 *
 *     if (!data) return hasFailed ? <LoadFailed onRetry={reload} /> : <Dimmer />;
 */
export function useGraphQL<T extends object, V>(
  document: TadaDocumentNode<T, V>,
  options: Options<V> = {},
): Loading<T> {
  const { loading, start } = useGraphQLLater(document, options);
  useEffect(start, [start]);
  useAnotherDay(loading.reload);
  return loading;
}

/** Like `useGraphQL`, but also reloads each time the screen comes to the front. */
export function useGraphQLInFront<T extends object, V>(
  document: TadaDocumentNode<T, V>,
  options: Options<V> = {},
): Loading<T> {
  const { loading, start } = useGraphQLLater(document, options);
  useInView(start);
  return loading;
}
