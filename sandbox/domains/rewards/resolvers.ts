import { type Context, caller } from '../../context';
import { boosts } from './boosts';
import { catalogue } from './catalogue';
import { orders } from './orders';

export const rewards = {
  ...boosts,
  ...catalogue,
  ...orders,
  /** Lets the cash-back partner's own view in. */
  getDoshJWT: (_: unknown, context: Context) => `cashback.${caller(context).detail.userId}.sandbox`,
  getHalloweenCampaignStats: (_: unknown, context: Context) =>
    caller(context).offers?.campaign?.stickers ?? {},
};
