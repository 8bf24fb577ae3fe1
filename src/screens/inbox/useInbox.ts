import { useCallback, useEffect, useRef, useState } from 'react';
import { dataOf } from '../../api/dataOf';
import { graphQLFetcher, isUnknown } from '../../api/graphQLFetcher';
import { renewUser } from '../../domains/user/renewUser';
import { useReconnect } from '../../hooks/useReconnect';
import { useAnotherDay } from '../../hooks/useReturn';
import { markNotificationsRead, userNotificationsQuery } from '../../operations/shared';
import { stores } from '../../stores/stores';
import { emptyInbox, withPage } from './messages';

/** On the backend only: whoever looks at the list still sees which messages were new. */
async function markRead(token: string | null, isFirst: boolean) {
  const response = await graphQLFetcher(markNotificationsRead, { token });
  // The badge on the bell follows the person's record, which may be on its way with the old count.
  const isDue = isFirst || Number(stores.user.detail?.unreadNotificationCount) > 0;
  if (isDue && response && (!response.isError || isUnknown(response))) await renewUser();
}

/** The person's messages, page by page, from the first one on each visit. */
export function useInbox() {
  const [token] = useState(() => stores.session.idToken);
  const [inbox, setInbox] = useState(emptyInbox);
  const [hasFailed, setHasFailed] = useState(false);
  const [isLoading, setIsLoading] = useState(true);
  const latest = useRef(inbox);
  const isAsking = useRef(false);

  const loadNext = useCallback(async () => {
    if (isAsking.current || !latest.current.hasMore) return;
    isAsking.current = true;
    setIsLoading(true);
    const variables = { input: { page: latest.current.pages + 1 } };
    // An expired token doesn't sign out from here.
    const response = await graphQLFetcher(userNotificationsQuery, { token, variables });
    isAsking.current = false;
    setIsLoading(false);
    const more = dataOf(response)?.userNotifications;
    setHasFailed(!more);
    if (!more) return;
    latest.current = withPage(latest.current, more);
    setInbox(latest.current);
    if (latest.current.items.some(({ status }) => status === 'unread')) {
      void markRead(token, latest.current.pages === 1);
    }
  }, [token]);
  useEffect(() => void loadNext(), [loadNext]);
  // What came meanwhile stands above the rest.
  useAnotherDay(() => {
    latest.current = emptyInbox;
    void loadNext();
  });

  useReconnect(hasFailed, loadNext);

  return { ...inbox, isLoading, hasFailed, loadNext };
}
