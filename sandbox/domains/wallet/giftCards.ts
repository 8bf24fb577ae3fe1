import { type Context, open } from '../../context';
import { issueGiftCard } from '../../money/giftCards';
import { dollars } from '../../money/ledger';
import type { Open } from '../../money/open';
import { GIFT_CARDS } from '../../money/wallet';
import { checkPrice } from '../rewards/catalogue';
import { boughtBy, redemptionOf } from '../rewards/orders';
import { checkDailyLimit } from './limits';
import { payOut } from './payOut';

export function buyGiftCard(state: Open, cents: number, productId: string | undefined, context: Context) {
  checkPrice(productId, cents);
  // For other payments the app checks the daily limit first, but not for gift cards.
  checkDailyLimit(state, 'SEND', cents);
  const { paid, ...result } = payOut(state, { kind: 'giftCard', to: GIFT_CARDS, cents, name: 'Gift card' });
  const card = issueGiftCard(state.ledger, paid, productId!);
  return { ...result, rewardLink: redemptionOf(card, context) };
}

/** Status names of the older order list. */
const statusOf = { EXECUTED: 'processed', processed: 'processed', pending: 'pending', failed: 'failed' };

export const giftCards = {
  phazeGetOrderList: (_: unknown, context: Context) =>
    boughtBy(open(context)).map(({ paid: { id }, cents, status }) => ({
      id,
      orderId: id,
      productName: 'Kivo Gift Card USD',
      productImage: 'icons/giftcard',
      status: statusOf[status],
      faceValue: dollars(cents),
      cost: dollars(cents),
      baseCurrency: 'USD',
    })),
};

export const boughtGiftCards = (state: Open) =>
  boughtBy(state).map(({ paid: { id }, cents }) => ({ _id: id, amount: dollars(cents) }));
