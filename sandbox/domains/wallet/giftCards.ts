import { type Context, open } from '../../context';
import { dollars } from '../../money/ledger';
import type { Open } from '../../money/open';
import { GIFT_CARDS } from '../../money/wallet';
import { Refusal } from '../../refusal';
import { payOut } from './payOut';

export function buyGiftCard(state: Open, cents: number, productId: string | undefined, context: Context) {
  if (!productId) throw new Refusal('Please choose a gift card.');
  const paid = payOut(state, { kind: 'giftCard', to: GIFT_CARDS, cents, name: 'Gift card' });
  return { ...paid, rewardLink: `${context.origin}/gift-card?code=${context.world.giftCard(cents)}` };
}

const boughtBy = ({ ledger, funds }: Open) =>
  ledger.of(funds.wallet).filter(({ kind }) => kind === 'giftCard');

export const giftCards = {
  phazeGetOrderList: (_: unknown, context: Context) =>
    boughtBy(open(context))
      .map(({ id, cents }) => ({
        ...{
          id,
          orderId: id,
          productName: 'Kivo Gift Card USD',
          productImage: 'icons/giftcard',
          status: 'processed',
        },
        ...{ faceValue: dollars(cents), cost: dollars(cents), baseCurrency: 'USD' },
      }))
      .reverse(),
};

export const boughtGiftCards = (state: Open) =>
  boughtBy(state).map(({ id, cents }) => ({ _id: id, amount: dollars(cents) }));
