import { addressTold } from './index.web';

const origin = 'https://pay.kivo.example';

test.each([
  [{ address: `${origin}/pay-success` }, `${origin}/pay-success`],
  [{ address: 'https://other.example/pay-success' }, undefined],
  [{ address: 'pay-success' }, undefined],
  ['pay-success', undefined],
  [null, undefined],
])('a page that posts %j tells %s', (data, told) => {
  expect(addressTold({ data, origin })).toBe(told);
});
