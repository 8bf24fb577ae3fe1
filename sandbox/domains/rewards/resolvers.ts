import { type Context, caller } from '../../context';

export const rewards = {
  /** Lets the cash-back partner's own view in. */
  getDoshJWT: (_: unknown, context: Context) => `cashback.${caller(context).detail.userId}.sandbox`,
  getHalloweenCampaignStats: (_: unknown, context: Context) =>
    caller(context).offers?.campaign?.stickers ?? {},
};
