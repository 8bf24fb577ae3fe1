import { useCallback } from 'react';
import { shareResponse } from '../api/sharedResponses';
import { SESSION_ENDED } from '../constants/messages';
import { stores } from '../stores/stores';
import { type GraphQLFetch, useGraphQLFetch } from './useGraphQLFetch';

/** Requests share a response only if the user and the options are the same. */
export const sharedKey = (options: object = {}): string => JSON.stringify([stores.session.idToken, options]);

/** For queries: if several components of a screen send the same one, they share a single request. */
export function useSharedFetch(): (isRefetch: boolean) => GraphQLFetch {
  const fetch = useGraphQLFetch();
  return useCallback(
    (isRefetch) => async (document, options) => {
      const sharing = { document, key: sharedKey(options), isRefetch };
      const response = await shareResponse(sharing, () => fetch(document, options));
      // A covered screen may have sent this request, which doesn't end the session if the token has expired. This screen's
      // own request does, if it is in front, unless `keepsSession` is set.
      const isTokenRefused = response?.isError && response.error.message === SESSION_ENDED;
      const mayEndSession = !options?.keepsSession && !!stores.session.idToken;
      return isTokenRefused && mayEndSession ? fetch(document, options) : response;
    },
    [fetch],
  );
}
