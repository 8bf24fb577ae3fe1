import { useMemo, useState } from 'react';
import { useGraphQLInFront } from '../../hooks/useGraphQL';
import { listRewardOrders } from '../../operations/rewards';
import { createSearch } from '../../utils/search';

/** The gift cards that somebody has bought, and those of them that fit what is typed, the closest first. */
export function useOrders() {
  const { data, isLoading, hasFailed, reload } = useGraphQLInFront(listRewardOrders);
  const [text, search] = useState('');
  const all = data?.listRewardOrders ?? undefined;
  const find = useMemo(() => createSearch(all ?? [], ['productDetails.name']), [all]);
  const shown = useMemo(() => (text.trim() ? find(text.trim()) : all), [find, text, all]);
  return { all, shown, isLoading, hasFailed, reload, search };
}
