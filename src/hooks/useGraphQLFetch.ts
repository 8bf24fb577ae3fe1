import { NavigationContext } from '@react-navigation/native';
import type { TadaDocumentNode } from 'gql.tada';
import { useCallback, useContext, useRef, useState } from 'react';
import { type GraphQLFetchOptions, type GraphQLFetchResult, graphQLFetcher } from '../api/graphQLFetcher';
import { endSession } from '../security/useSignOut';
import { services } from '../services/services';
import { stores } from '../stores/stores';

type Options<V> = Omit<GraphQLFetchOptions<V>, 'token' | 'onTokenExpiry'> & {
  /** A refused token doesn't sign the user out. For background requests that must not interrupt them. */
  keepsSession?: boolean;
};

export type GraphQLFetch = <T, V>(
  document: TadaDocumentNode<T, V>,
  options?: Options<V>,
) => Promise<GraphQLFetchResult<T>>;

/**
 * Sends requests with the session's token. If the backend refuses the token, the user is signed out. Only requests of a
 * covered screen don't do that, because the user may be in the middle of something on the screen in front.
 *
 * A screen can still send a request after its user has signed out. Another user may have signed in by then, and an
 * action of the first user must never run with the second one's token. So requests get no token after a sign-out, or if
 * the session has changed since the screen was last in front.
 *
 * If another user has signed in before the response arrives, the promise never resolves: its screen would show them a
 * message that isn't theirs.
 */
export function useGraphQLFetch(): GraphQLFetch {
  const screen = useContext(NavigationContext);
  const [generation] = useState(() => services.nav.generation);
  const sessionNumber = useRef(stores.session.sessionNumber);
  return useCallback(
    async (document, { keepsSession, ...options } = {}) => {
      const { session } = stores;
      const isInFront = screen?.isFocused() !== false;
      if (isInFront) sessionNumber.current = session.sessionNumber;
      const isSameUser =
        services.nav.generation === generation && sessionNumber.current === session.sessionNumber;
      const token = isSameUser ? session.idToken : null;
      const onTokenExpiry = keepsSession || !isInFront ? undefined : () => endSession(token);
      const response = await graphQLFetcher(document, { ...options, token, onTokenExpiry }).catch(
        () => undefined,
      );
      const hasAnotherUser = token && services.nav.generation !== generation && !!session.idToken;
      return hasAnotherUser ? new Promise<never>(() => {}) : response;
    },
    [screen],
  );
}
