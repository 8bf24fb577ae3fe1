import { useCallback, useEffect, useRef, useState } from 'react';
import { dataOf } from '../../api/dataOf';
import { isUnknown } from '../../api/graphQLFetcher';
import { renewUser } from '../../domains/user/renewUser';
import { useAnotherDay } from '../../hooks/onReturn';
import { type GraphQLFetch, useGraphQLFetch } from '../../hooks/useGraphQLFetch';
import { useReconnect } from '../../hooks/useReconnect';
import { markNotificationsRead, userNotificationsQuery } from '../../operations/inbox';
import { stores } from '../../stores/stores';
import { emptyInbox, withPage } from './messages';

/** Marks the messages as read on the backend only: the list still shows which ones were new. */
async function markRead(fetch: GraphQLFetch, isFirst: boolean) {
  const response = await fetch(markNotificationsRead, { keepsSession: true });
  // The badge on the bell shows the count in the user's record. A request for that record may be running and return the
  // old count, so the record is always renewed after the first page.
  const shouldRenewUser = isFirst || Number(stores.user.detail?.unreadNotificationCount) > 0;
  if (shouldRenewUser && response && (!response.isError || isUnknown(response))) await renewUser();
}

export function useInbox() {
  const fetch = useGraphQLFetch();
  const [inbox, setInbox] = useState(emptyInbox);
  const [hasFailed, setHasFailed] = useState(false);
  const [isLoading, setIsLoading] = useState(true);
  const latest = useRef(inbox);
  const isRequesting = useRef(false);

  const loadNext = useCallback(async () => {
    if (isRequesting.current || !latest.current.hasMore) return;
    isRequesting.current = true;
    setIsLoading(true);
    const variables = { input: { page: latest.current.pages + 1 } };
    const response = await fetch(userNotificationsQuery, { variables });
    isRequesting.current = false;
    setIsLoading(false);
    const messages = dataOf(response)?.userNotifications;
    setHasFailed(!messages);
    if (!messages) return;
    latest.current = withPage(latest.current, messages);
    setInbox(latest.current);
    if (latest.current.items.some(({ status }) => status === 'unread')) {
      void markRead(fetch, latest.current.pages === 1);
    }
  }, [fetch]);
  useEffect(() => void loadNext(), [loadNext]);
  // New messages are at the top, so the list reloads from the first page.
  useAnotherDay(() => {
    latest.current = emptyInbox;
    void loadNext();
  });

  useReconnect(hasFailed, loadNext);

  return { ...inbox, isLoading, hasFailed, loadNext };
}
