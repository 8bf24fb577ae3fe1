import { readPosted } from './index.web';
import { isWebAddress } from './isWebAddress';

const origin = 'https://pay.kivo.example';

test.each([
  [{ address: `${origin}/pay-success` }, { address: `${origin}/pay-success` }],
  [{ address: 'https://other.example/pay-success' }, undefined],
  [{ address: 'pay-success' }, undefined],
  ['{"name":"done"}', { message: { text: '{"name":"done"}', origin } }],
  [null, undefined],
])('a page that posts %j says %j', (data, heard) => {
  expect(readPosted({ data, origin })).toEqual(heard);
});

test('only web addresses open', () => {
  const addresses = [
    'http://localhost:8081/',
    `${origin}/a?b`,
    'kivo://budget',
    'javascript:alert(1)',
    'file:///a',
    '',
  ];
  expect(addresses.filter(isWebAddress)).toEqual(addresses.slice(0, 2));
});
