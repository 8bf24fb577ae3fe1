import { useIsFocused } from '@react-navigation/native';
import { useEffect, useMemo, useRef, useState } from 'react';
import { useGraphQLInFront } from '../../hooks/useGraphQL';
import { listRewardOrders } from '../../operations/giftCards';
import { stores } from '../../stores/stores';
import { useObserved } from '../../stores/useObserved';
import { createSearch } from '../../utils/search';

const readIsMoving = () => stores.session.moneyState === 'moving';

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

/** The gift cards that somebody has bought, and those of them that fit what is typed, the closest first. */
export function useOrders() {
  const { data, isLoading, hasFailed, reload } = useGraphQLInFront(listRewardOrders);
  useAfterPurchase(reload);
  const [text, search] = useState('');
  const all = data?.listRewardOrders ?? undefined;
  const find = useMemo(() => createSearch(all ?? [], ['productDetails.name']), [all]);
  const shown = useMemo(() => (text.trim() ? find(text.trim()) : all), [find, text, all]);
  return { all, shown, isLoading, hasFailed, reload, search };
}
