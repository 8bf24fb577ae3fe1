import { type Context, caller } from '../../context';
import { boosts } from './boosts';
import { campaign } from './campaign';
import { catalogue } from './catalogue';
import { orders } from './orders';

export const rewards = {
  ...boosts,
  ...campaign,
  ...catalogue,
  ...orders,
  /** A token for the cash-back partner's pages, which the app embeds. */
  getDoshJWT: (_: unknown, context: Context) => `cashback.${caller(context).detail.userId}.sandbox`,
};
