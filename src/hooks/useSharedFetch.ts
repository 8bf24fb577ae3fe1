import { useCallback } from 'react';
import { shareAnswer } from '../api/sharedAnswers';
import { stores } from '../stores/stores';
import { type GraphQLFetch, useGraphQLFetch } from './useGraphQLFetch';

/** For what is only read: several parts of a page that ask for the same send it once. */
export function useSharedFetch(): (anew: boolean) => GraphQLFetch {
  const fetch = useGraphQLFetch();
  return useCallback(
    (anew) =>
      (document, options = {}) => {
        const key = JSON.stringify([stores.session.idToken, options]);
        return shareAnswer({ document, key, anew }, () => fetch(document, options));
      },
    [fetch],
  );
}
