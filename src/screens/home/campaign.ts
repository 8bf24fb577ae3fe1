import type { CampaignStats } from '../../operations/answers';

const ALL = 5;

/** How far the person is in the campaign, in the words of its row. */
export function campaignLook(stats: CampaignStats) {
  const { SCRATCH_CARD: scratchCard, ...stickers } = stats;
  const reward = scratchCard?.lock ? undefined : scratchCard?.rewardAmount || undefined;
  const collected = Object.values(stickers).filter((one) => one?.count && !one.lock).length;
  if (reward) return { reward, subtitle: "You've earned the reward", actionLabel: 'View' };
  if (collected === ALL) return { subtitle: 'You have collected all 5 stickers', actionLabel: 'View' };
  const left = collected ? `${ALL - collected} more` : 'all 5';
  return {
    subtitle: `Collect ${left} ${ALL - collected === 1 ? 'sticker' : 'stickers'} & win upto $30`,
    actionLabel: 'Play',
  };
}
