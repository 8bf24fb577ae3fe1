import { NavigationContext } from '@react-navigation/native';
import type { TadaDocumentNode } from 'gql.tada';
import { useCallback, useContext, useRef, useState } from 'react';
import { type GraphQLFetchOptions, type GraphQLFetchResult, graphQLFetcher } from '../api/graphQLFetcher';
import { endSession } from '../security/useSignOut';
import { services } from '../services/services';
import { stores } from '../stores/stores';

type Options<V> = Omit<GraphQLFetchOptions<V>, 'token' | 'onTokenExpiry'> & {
  /** A refused token fails the call and nothing else: for what the user's own steps don't depend on. */
  keepsSession?: boolean;
};

export type GraphQLFetch = <T, V>(
  document: TadaDocumentNode<T, V>,
  options?: Options<V>,
) => Promise<GraphQLFetchResult<T>>;

/**
 * Sends a call with the session's token. A token that the backend refuses signs out. A call that a page sends after
 * its person has left has none, and ends nothing: the next one may have signed in, and what was begun for one person
 * must never be done with another's money. Signed out, somebody else can sign in while an earlier page still waits for
 * an answer: only the page in front acts for them.
 *
 * An answer that comes when somebody else has signed in never arrives: what its page would say of it isn't for them.
 */
export function useGraphQLFetch(): GraphQLFetch {
  const page = useContext(NavigationContext);
  const [generation] = useState(() => services.nav.generation);
  const turn = useRef(stores.session.turn);
  return useCallback(
    async (document, { keepsSession, ...options } = {}) => {
      const { session } = stores;
      if (page?.isFocused() !== false) turn.current = session.turn;
      const isOwn = services.nav.generation === generation && turn.current === session.turn;
      const token = isOwn ? session.idToken : null;
      const onTokenExpiry = keepsSession ? undefined : () => endSession(token);
      const answer = await graphQLFetcher(document, { ...options, token, onTokenExpiry }).catch(
        () => undefined,
      );
      const isForAnother = token && services.nav.generation !== generation && !!session.idToken;
      return isForAnother ? new Promise<never>(() => {}) : answer;
    },
    [page],
  );
}
