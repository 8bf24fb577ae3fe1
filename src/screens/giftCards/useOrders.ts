import { useIsFocused } from '@react-navigation/native';
import { useCallback, useEffect, useMemo, useRef, useState } from 'react';
import { useGraphQLLater } from '../../hooks/useGraphQL';
import { useInView } from '../../hooks/useReturn';
import { listRewardOrders } from '../../operations/giftCards';
import { readIsMoving } from '../../stores/readers';
import { useObserved } from '../../stores/useObserved';
import { createSearch } from '../../utils/search';

/** Whoever didn't wait for a purchase is back here before it has ended. */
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
 * The list as it is each time that the page comes into view, and after a purchase. An empty one says nothing while it may
 * be out of date: somebody who has just paid for a card, and reads of none, pays again.
 */
function useBought() {
  const { data, hasFailed, reload } = useGraphQLLater(listRewardOrders).loading;
  const [underWay, setUnderWay] = useState(0);
  const load = useCallback(async () => {
    setUnderWay((calls) => calls + 1);
    await reload();
    setUnderWay((calls) => calls - 1);
  }, [reload]);
  useInView(load);
  useAfterPurchase(load);
  const list = data?.listRewardOrders ?? [];
  const isSure = !!data && !hasFailed && !underWay;
  return { all: list.length || isSure ? list : undefined, hasFailed, reload: load };
}

/** The gift cards that somebody has bought, and those of them that fit what is typed, the closest first. */
export function useOrders() {
  const { all, hasFailed, reload } = useBought();
  const [text, search] = useState('');
  const find = useMemo(() => createSearch(all ?? [], ['productDetails.name']), [all]);
  const shown = useMemo(() => (text.trim() ? find(text.trim()) : all), [find, text, all]);
  return { all, shown, isLoading: !all && !hasFailed, hasFailed, reload, search };
}
