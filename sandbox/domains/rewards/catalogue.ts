import type { Context, Input } from '../../context';
import { caller } from '../../context';
import { amountText, dollars } from '../../money/ledger';
import { Refusal } from '../../refusal';

interface Product {
  id: string;
  name: string;
  /** The prices in cents: one range, or several fixed amounts with `min` equal to `max`. */
  sku: { min: number; max: number }[];
}

const names = ['Maple', 'Harbor View', 'Sunny Side', 'Copper', 'Willow', 'Blue Door', 'Lantern', 'Old Town'];
const trades = [
  ...['Coffee', 'Groceries', 'Pizza', 'Books', 'Games', 'Pets', 'Pharmacy', 'Fuel', 'Shoes', 'Toys'],
  ...['Garden', 'Cinema', 'Bakery', 'Audio', 'Outdoors', 'Sports', 'Music', 'Flowers', 'Travel', 'Hotels'],
  ...['Beauty', 'Furniture', 'Noodles', 'Tools', 'Burgers'],
];
const range = [{ min: 5_00, max: 500_00 }];
const fixed = [10_00, 25_00, 50_00].map((cents) => ({ min: cents, max: cents }));

/** 200 shops. Every third one sells only fixed amounts. */
const products: Product[] = names
  .flatMap((name) => trades.map((trade) => `${name} ${trade}`))
  .map((name, index) => ({ id: `reward-${index + 1}`, name, sku: index % 3 === 2 ? fixed : range }));

/**
 * In the store, a shop is followed by one with another name and another trade. The two counts have no common divisor,
 * so each shop appears once.
 */
const listed = products.map(
  (_, place) => products[(place % names.length) * trades.length + (place % trades.length)]!,
);

export function productOf(id: string | undefined): Product {
  const product = products.find((one) => one.id === id);
  if (!product) throw new Refusal('Please choose a gift card.');
  return product;
}

export function checkPrice(id: string | undefined, cents: number): void {
  const { sku } = productOf(id);
  if (sku.some(({ min, max }) => min <= cents && cents <= max)) return;
  const amounts = sku.map(({ min }) => amountText(min));
  const [first] = sku;
  throw new Refusal(
    sku.length > 1
      ? `This gift card is sold for ${amounts.slice(0, -1).join(', ')} or ${amounts.at(-1)}.`
      : `This gift card is sold for ${amountText(first!.min)} to ${amountText(first!.max)}.`,
  );
}

/** The picture of the shop's gift cards. */
export const frontOf = ({ name }: Product, { origin }: Context) =>
  `${origin}/image/upload/v1/gift-cards/${name.toLowerCase().replaceAll(' ', '-')}.png`;

/** Operations of a former gift card partner. Old versions of the app still call them. */
function retired(): never {
  throw new Refusal('This is no longer offered.');
}

export const catalogue = {
  phazeSearchGiftCardByName: retired,
  phazeSingleGiftCardDetails: retired,
  phazeOrderGiftCard: retired,
  phazeTransactionLookup: retired,
  listRewards({ input }: Input<{ name: string }>, context: Context) {
    caller(context);
    const text = input?.name?.trim().toLowerCase() ?? '';
    return listed
      .filter(({ name }) => name.toLowerCase().includes(text))
      .map((product) => ({
        id: product.id,
        name: `${product.name} Gift Card`,
        images: [{ src: frontOf(product, context) }],
      }));
  },
  getRewardById({ input }: Input<{ id: string }>, context: Context) {
    caller(context);
    const { name, sku } = productOf(input?.id);
    return {
      name: `${name} Gift Card`,
      sku: sku.map(({ min, max }) => ({ min: dollars(min), max: dollars(max) })),
      disclosure: `<p>Sold by Kivo for ${name}. It can be spent in all shops and online, in parts too, and is not exchanged for cash. Lost or stolen cards are not replaced.</p>`,
    };
  },
};
