import type { TadaDocumentNode } from 'gql.tada';
import { useEffect, useState } from 'react';
import type { GraphQLFetchResult } from '../api/graphQLFetcher';
import { useStores } from '../stores/useStores';
import { useGraphQLFetch } from './useGraphQLFetch';

interface Options<V> {
  variables?: V;
  isVGS?: boolean;
}

/** What a component gets to read: the answer's data, or the whole record when it brought none. */
type Loaded<T> = T | Exclude<GraphQLFetchResult<T>, undefined>;

/** A query that loads when its component is first shown, and again when the person or the variables change. */
export function useGraphQL<T extends object, V>(document: TadaDocumentNode<T, V>, options: Options<V> = {}) {
  const { idToken } = useStores().session;
  const fetch = useGraphQLFetch();
  const key = JSON.stringify([idToken, options]);
  const [loaded, setLoaded] = useState<{ document: unknown; key: string; data: Loaded<T> }>();

  useEffect(() => {
    let isCurrent = true;
    fetch(document, options).then((answer) => {
      if (!isCurrent || !answer) return;
      const data = !answer.isError && answer.data && Object.keys(answer.data).length ? answer.data : answer;
      setLoaded({ document, key, data });
    });
    return () => {
      isCurrent = false;
    };
  }, [document, fetch, key]);

  const data = loaded?.document === document && loaded.key === key ? loaded.data : undefined;
  return { data, isLoading: !data };
}
