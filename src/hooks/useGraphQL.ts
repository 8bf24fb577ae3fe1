import type { TadaDocumentNode } from 'gql.tada';
import { useCallback, useEffect } from 'react';
import { readToken } from '../stores/readers';
import { useObserved } from '../stores/useObserved';
import { type Loading, useLoad } from './useLoad';
import { useAnotherDay, useInView } from './useReturn';
import { useSharedFetch } from './useSharedFetch';

interface Options<V> {
  variables?: V;
  isVGS?: boolean;
  keepsSession?: boolean;
}

/** A query whose component decides when it loads: `start` begins. */
export function useGraphQLLater<T extends object, V>(
  document: TadaDocumentNode<T, V>,
  options: Options<V> = {},
) {
  const idToken = useObserved(readToken);
  const fetch = useSharedFetch();
  const load = useCallback(
    (anew: boolean) => fetch(anew)(document, options),
    [document, fetch, idToken, JSON.stringify(options)],
  );
  return useLoad(load);
}

/**
 * A query that loads when its component is first shown, and again when the person, the variables or the day change:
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

/** The same, and it loads anew each time its page comes into view. */
export function useGraphQLInFront<T extends object, V>(
  document: TadaDocumentNode<T, V>,
  options: Options<V> = {},
): Loading<T> {
  const { loading, start } = useGraphQLLater(document, options);
  useInView(start);
  return loading;
}
