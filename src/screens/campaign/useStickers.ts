import { useEffect, useState } from 'react';
import { useGraphQLInFront } from '../../hooks/useGraphQL';
import { getHalloweenCampaignStats } from '../../operations/campaign';
import { formatHalloweenData, getHalloweenStickerCount, mockStickerData } from './stickers';

/** The person's stickers, fresh each time that the page comes into view. */
export function useStickers() {
  const { data, hasFailed, reload } = useGraphQLInFront(getHalloweenCampaignStats);
  const stats = data?.getHalloweenCampaignStats;
  const [stickers, setStickers] = useState(mockStickerData);
  useEffect(() => {
    if (stats) setStickers((before) => formatHalloweenData(before, stats));
  }, [stats]);
  return {
    stickers,
    count: getHalloweenStickerCount(stickers),
    hasCard: !!stats?.SCRATCH_CARD,
    /** Nothing is known of them, and nobody is on the way to ask. */
    isUnknown: hasFailed && !stats,
    isAnswered: hasFailed || !!stats,
    reload,
  };
}
