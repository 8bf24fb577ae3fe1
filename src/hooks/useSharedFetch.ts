import { useCallback } from 'react';
import { shareResponse } from '../api/sharedResponses';
import { stores } from '../stores/stores';
import { type GraphQLFetch, useGraphQLFetch } from './useGraphQLFetch';

/** Requests share a response only if the user and the options are the same. */
export const sharedKey = (options: object = {}): string => JSON.stringify([stores.session.idToken, options]);

/** For queries: if several components of a screen send the same one, they share a single request. */
export function useSharedFetch(): (isRefetch: boolean) => GraphQLFetch {
  const fetch = useGraphQLFetch();
  return useCallback(
    (isRefetch) => (document, options) =>
      shareResponse({ document, key: sharedKey(options), isRefetch }, () => fetch(document, options)),
    [fetch],
  );
}
