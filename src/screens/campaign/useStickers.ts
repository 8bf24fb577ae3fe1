import { useEffect, useState } from 'react';
import { useGraphQLInFront } from '../../hooks/useGraphQL';
import type { CampaignStats } from '../../operations/rewardResponses';
import { getHalloweenCampaignStats } from '../../operations/rewards';
import { formatHalloweenData, getHalloweenStickerCount, mockStickerData } from './stickers';

const NOTHING: CampaignStats = {};

/** The user's progress in the contest. A missing record means no stickers yet. */
export function useCampaignStats() {
  const { data, hasFailed, reload } = useGraphQLInFront(getHalloweenCampaignStats);
  const stats = data && (data.getHalloweenCampaignStats ?? NOTHING);
  return { stats, hasFailed, reload };
}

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
    /** The stickers have never loaded, and no request is pending. */
    isUnknown: hasFailed && !stats,
    isSettled: hasFailed || !!stats,
    reload,
  };
}
