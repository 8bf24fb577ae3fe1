import { useIsFocused } from '@react-navigation/native';
import { useCallback, useEffect, useMemo, useRef, useState } from 'react';
import { useInView } from '../../hooks/onReturn';
import { useGraphQLLater } from '../../hooks/useGraphQL';
import { listRewardOrders } from '../../operations/rewards';
import { readIsMoving } from '../../stores/readers';
import { useObserved } from '../../stores/useObserved';
import { createSearch } from '../../utils/search';

/** Reloads when a purchase ends after the user has already come back to this screen. */
function useAfterPurchase(load: () => unknown) {
  const isMoving = useObserved(readIsMoving);
  const isFocused = useIsFocused();
  const wasMoving = useRef(isMoving);
  useEffect(() => {
    if (wasMoving.current && !isMoving && isFocused) load();
    wasMoving.current = isMoving;
  }, [isMoving]);
}

/**
 * Loads the list each time the screen comes into view, and after a purchase. While an empty list may be out of date,
 * `all` is `undefined`: users who have just paid for a card, and see none, would pay again.
 */
function useOrderList() {
  const { data, hasFailed, reload } = useGraphQLLater(listRewardOrders).loading;
  const [runningRequests, setRunningRequests] = useState(0);
  const load = useCallback(async () => {
    setRunningRequests((count) => count + 1);
    await reload();
    setRunningRequests((count) => count - 1);
  }, [reload]);
  useInView(load);
  useAfterPurchase(load);
  const list = data?.listRewardOrders ?? [];
  const isUpToDate = !!data && !hasFailed && !runningRequests;
  return { all: list.length || isUpToDate ? list : undefined, hasFailed, reload: load };
}

/** The user's gift cards: all of them, and those that match the search text, with the best match first. */
export function useOrders() {
  const { all, hasFailed, reload } = useOrderList();
  const [text, search] = useState('');
  const find = useMemo(() => createSearch(all ?? [], ['productDetails.name']), [all]);
  const shown = useMemo(() => (text.trim() ? find(text.trim()) : all), [find, text, all]);
  return { all, shown, isLoading: !all && !hasFailed, hasFailed, reload, search };
}
