import { useEffect, useState } from 'react';
import { useGraphQLInFront } from '../../hooks/useGraphQL';
import type { CampaignStats } from '../../operations/answers';
import { getHalloweenCampaignStats } from '../../operations/campaign';
import { formatHalloweenData, getHalloweenStickerCount, mockStickerData } from './stickers';

const NOTHING: CampaignStats = {};

/** How far the person is in the contest, fresh each time that the page comes into view. Of strangers to it nothing is known. */
export function useCampaignStats() {
  const { data, hasFailed, reload } = useGraphQLInFront(getHalloweenCampaignStats);
  const stats = data && (data.getHalloweenCampaignStats ?? NOTHING);
  return { stats, hasFailed, reload };
}

/** The person's stickers. */
export function useStickers() {
  const { stats, hasFailed, reload } = useCampaignStats();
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
