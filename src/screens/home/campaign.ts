import type { CampaignStats } from '../../operations/rewardResponses';

const STICKERS_COUNT = 5;

/** The texts of the campaign's row, depending on how many stickers the user has collected. */
export function campaignLook(stats: CampaignStats) {
  const { SCRATCH_CARD: scratchCard, ...stickers } = stats;
  const reward = scratchCard?.lock ? undefined : scratchCard?.rewardAmount || undefined;
  const collected = Object.values(stickers).filter((one) => one?.count && !one.lock).length;
  if (reward) return { reward, subtitle: "You've earned the reward", actionLabel: 'View' };
  if (collected === STICKERS_COUNT)
    return { subtitle: 'You have collected all 5 stickers', actionLabel: 'View' };
  const left = collected ? `${STICKERS_COUNT - collected} more` : 'all 5';
  return {
    subtitle: `Collect ${left} ${STICKERS_COUNT - collected === 1 ? 'sticker' : 'stickers'} & win up to $30`,
    actionLabel: 'Play',
  };
}
