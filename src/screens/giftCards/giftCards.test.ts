import { minimumThree } from '../../domains/rewards/minimumThree';
import { filterDuplicates } from '../../utils/records';
import { isOnSale } from './isOnSale';
import { frontOf } from './pictures';

const cards = (...ids: string[]) => ids.map((id) => ({ id }));
const idsOf = (list: readonly { id: string }[]) => list.map(({ id }) => id).join(' ');

test.each([
  [cards(), ''],
  [cards('a'), 'a PADDING-1 PADDING-2'],
  [cards('a', 'b'), 'a b PADDING-1'],
  [cards('a', 'b', 'c'), 'a b c'],
])('a grid ends with a full row', (list, ids) => expect(idsOf(minimumThree(list))).toBe(ids));

test('duplicates are removed, and the first one keeps its position', () => {
  expect(idsOf(filterDuplicates(cards('b', 'a', 'c', 'a', 'b')))).toBe('b a c');
});

const range = { sku: [{ min: 5, max: 500 }] };
test.each([
  [range, '4.99', false],
  [range, '500', true],
  [range, '.', false],
  [{ sku: [{ min: 10 }, { min: 25 }] }, '25', true],
  [{}, '25', false],
])('%j for $%s: %s', (details, amount, isSold) => expect(isOnSale(details, amount)).toBe(isSold));

test('a tile loads a small picture, and prefers the one of the product', () => {
  const images = [{ src: 'https://cdn/upload/v1/upload/a.png' }];
  const size = { width: 200, height: 200 };
  expect(frontOf({ images }, size)).toBe('https://cdn/upload/c_fit,h_200,w_200/v1/upload/a.png');
  const productDetails = { image: { src: 'https://cdn/upload/own.png' } };
  expect(frontOf({ images, productDetails }, size)).toBe('https://cdn/upload/c_fit,h_200,w_200/own.png');
  expect(frontOf({ productImage: 'b.png', productDetails: { image: 'c.png' } })).toBe('b.png');
});
