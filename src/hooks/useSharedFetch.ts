import { useCallback } from 'react';
import { shareResponse } from '../api/sharedResponses';
import { stores } from '../stores/stores';
import { type GraphQLFetch, useGraphQLFetch } from './useGraphQLFetch';

/** Who asks, and for what: only the same answers the same. */
export const sharedKey = (options: object = {}): string => JSON.stringify([stores.session.idToken, options]);

/** For what is only read: several parts of a page that ask for the same send it once. */
export function useSharedFetch(): (anew: boolean) => GraphQLFetch {
  const fetch = useGraphQLFetch();
  return useCallback(
    (anew) => (document, options) =>
      shareResponse({ document, key: sharedKey(options), anew }, () => fetch(document, options)),
    [fetch],
  );
}
