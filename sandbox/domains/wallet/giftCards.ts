import type { Context } from '../../context';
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

export const boughtGiftCards = ({ ledger, funds }: Open) =>
  ledger
    .of(funds.wallet)
    .filter(({ kind }) => kind === 'giftCard')
    .map(({ id, cents }) => ({ _id: id, amount: dollars(cents) }));
