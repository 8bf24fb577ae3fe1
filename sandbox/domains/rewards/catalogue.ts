import type { Context, Input } from '../../context';
import { caller } from '../../context';
import { dollars } from '../../money/ledger';
import { Refusal } from '../../refusal';

interface Product {
  id: string;
  name: string;
  /** What it is sold for, in cents: any amount from one to the other, or each of several. */
  sku: { min: number; max: number }[];
}

const places = ['Maple', 'Harbor View', 'Sunny Side', 'Copper', 'Willow', 'Blue Door', 'Lantern', 'Old Town'];
const trades = [
  ...['Coffee', 'Groceries', 'Pizza', 'Books', 'Games', 'Pets', 'Pharmacy', 'Fuel', 'Shoes', 'Toys'],
  ...['Garden', 'Cinema', 'Bakery', 'Audio', 'Outdoors', 'Sports', 'Music', 'Flowers', 'Travel', 'Hotels'],
  ...['Beauty', 'Furniture', 'Noodles', 'Tools', 'Burgers'],
];
const range = [{ min: 5_00, max: 500_00 }];
const fixed = [10_00, 25_00, 50_00].map((cents) => ({ min: cents, max: cents }));

/** Two hundred shops; every third one sells three amounts only. */
const products: Product[] = places
  .flatMap((place) => trades.map((trade) => `${place} ${trade}`))
  .map((name, at) => ({ id: `reward-${at + 1}`, name, sku: at % 3 === 2 ? fixed : range }));

export function productOf(id: string | undefined): Product {
  const product = products.find((one) => one.id === id);
  if (!product) throw new Refusal('Please choose a gift card.');
  return product;
}

/** Refuses an amount that a card isn't sold for. */
export function checkPrice(id: string | undefined, cents: number): void {
  const { sku } = productOf(id);
  if (sku.some(({ min, max }) => min <= cents && cents <= max)) return;
  const amounts = sku.map(({ min }) => `$${dollars(min)}`);
  const [only] = sku;
  throw new Refusal(
    sku.length > 1
      ? `This gift card is sold for ${amounts.slice(0, -1).join(', ')} or ${amounts.at(-1)}.`
      : `This gift card is sold for $${dollars(only!.min)} to $${dollars(only!.max)}.`,
  );
}

/** The front of a shop's cards. */
export const frontOf = ({ name }: Product, { origin }: Context) =>
  `${origin}/image/upload/v1/gift-cards/${name.toLowerCase().replaceAll(' ', '-')}.png`;

/** The partner's own operations, from before the shop. */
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
    return products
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
