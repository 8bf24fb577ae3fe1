import { render } from '@testing-library/react-native';
import { createElement } from 'react';
import { WebView } from 'react-native-webview';
import { forgetEarlier } from './forgetEarlier';
import { WebFrame } from './index';
import { readPosted } from './index.web';
import { isWebAddress } from './isWebAddress';

jest.mock('react-native-webview', () => ({ WebView: jest.fn(() => null) }));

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

test('a page inside the app learns nothing of where somebody is', () => {
  render(createElement(WebFrame, { url: origin, label: 'Quote', renderFailed: () => null }));
  expect(jest.mocked(WebView).mock.lastCall?.[0]).toMatchObject({ geolocationEnabled: false });
});

test('a page finds nothing of whoever opened it before, and keeps what it stores until it is closed', () => {
  const storage = (kept: Map<string, string>) => ({
    getItem: (name: string) => kept.get(name) ?? null,
    setItem: (name: string, text: string) => kept.set(name, text),
    clear: () => kept.clear(),
  });
  const open = new Function('sessionStorage', 'localStorage', forgetEarlier);
  const lasting = new Map([['person', 'ann']]);
  const opening = new Map<string, string>();
  open(storage(opening), storage(lasting));
  expect([...lasting]).toEqual([]);
  lasting.set('person', 'ben');
  open(storage(opening), storage(lasting));
  expect([...lasting]).toEqual([['person', 'ben']]);
});
