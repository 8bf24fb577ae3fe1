import { type Context, open } from '../../context';
import { type GiftCard, giftCardsIn } from '../../money/giftCards';
import { dollars } from '../../money/ledger';
import type { Open } from '../../money/open';
import { DAY, dayOf } from '../../time';
import { frontOf, productOf } from './catalogue';

/** The user's gift cards, latest first. */
export const boughtBy = ({ ledger, funds }: Open): GiftCard[] =>
  giftCardsIn(ledger)
    .filter(({ paid }) => paid.from === funds.wallet)
    .reverse();

/** The page that redeems the card. */
export const redemptionOf = ({ code }: GiftCard, { origin }: Context) => `${origin}/gift-card?code=${code}`;

const YEAR = 365 * DAY;

function voucherOf(card: GiftCard, context: Context) {
  const { code, cents, status, paid } = card;
  const faceValue = dollars(cents);
  // The shop sends the code after it has received the payment.
  if (status === 'pending') return { faceValue, code: null, pin: '' };
  const validityDate = dayOf(paid.at + 2 * YEAR);
  const pin = String(Number.parseInt(code.slice(0, 6), 16) % 10_000).padStart(4, '0');
  return { code, pin, faceValue, validityDate, url: redemptionOf(card, context) };
}

export const orders = {
  listRewardOrders(_: unknown, context: Context) {
    return boughtBy(open(context)).map((card) => {
      const { paid, productId, cents, status, hasPage } = card;
      const product = productOf(productId);
      const src = frontOf(product, context);
      return {
        id: paid.id,
        name: `${product.name} Gift Card`,
        productImage: src,
        totalPrice: dollars(cents),
        status,
        rewardLink: hasPage ? redemptionOf(card, context) : null,
        productDetails: {
          name: `${product.name} Gift Card`,
          image: { src },
          description: `<p>A gift card for everything that ${product.name} sells.</p>`,
        },
        vouchers: hasPage || status === 'failed' ? [] : [voucherOf(card, context)],
        expiryAndValidity: 'Two years from the day of purchase',
        howToUse:
          status === 'failed'
            ? '<p>This order didn’t go through. Your money is back in your balance.</p>'
            : '<ol><li>Choose what you like.</li><li>Show the code at the checkout, or type it there.</li><li>Give the PIN when you are asked for it.</li></ol>',
        termsAndConditions:
          '<p>The card can be spent in parts. It is not exchanged for cash, and not replaced when it is lost.</p>',
      };
    });
  },
};
