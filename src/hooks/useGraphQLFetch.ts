import type { TadaDocumentNode } from 'gql.tada';
import { useCallback, useState } from 'react';
import { type GraphQLFetchOptions, type GraphQLFetchResult, graphQLFetcher } from '../api/graphQLFetcher';
import { useSignOut } from '../security/useSignOut';
import { services } from '../services/services';
import { stores } from '../stores/stores';

type Options<V> = Omit<GraphQLFetchOptions<V>, 'token' | 'onTokenExpiry'>;

export type GraphQLFetch = <T, V>(
  document: TadaDocumentNode<T, V>,
  options?: Options<V>,
) => Promise<GraphQLFetchResult<T>>;

/**
 * Sends a call with the session's token. A token that the backend refuses signs out, unless somebody else's token
 * has taken its place meanwhile. A call that a page sends after its person has left has none, and ends nothing: the
 * next one may have signed in, and what was begun for one person must never be done with another's money.
 */
export function useGraphQLFetch(): GraphQLFetch {
  const { signOut } = useSignOut();
  const [generation] = useState(() => services.nav.generation);
  return useCallback(
    async (document, options = {}) => {
      const token = services.nav.generation === generation ? stores.session.idToken : null;
      const onTokenExpiry = async () => {
        if (token && stores.session.idToken === token) await signOut();
      };
      return graphQLFetcher(document, { ...options, token, onTokenExpiry }).catch(() => undefined);
    },
    [signOut],
  );
}
