import { type Context, caller } from '../../context';
import { boosts } from './boosts';

export const rewards = {
  ...boosts,
  /** Lets the cash-back partner's own view in. */
  getDoshJWT: (_: unknown, context: Context) => `cashback.${caller(context).detail.userId}.sandbox`,
  getHalloweenCampaignStats: (_: unknown, context: Context) =>
    caller(context).offers?.campaign?.stickers ?? {},
};
