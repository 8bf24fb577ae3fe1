import { act, render } from '@testing-library/react-native';
import { createElement } from 'react';
import { Platform } from 'react-native';
import { WebView, type WebViewProps } from 'react-native-webview';
import { clearScript } from './ClearStorage';
import { WebFrame } from './index';
import { readPosted } from './index.web';
import { isWebAddress } from './isWebAddress';
import { MessagePage } from './MessagePage';

jest.mock('react-native-webview', () => ({ WebView: jest.fn(() => null) }));

const origin = 'https://pay.kivo.example';

test.each([
  [{ address: `${origin}/pay-success` }, { address: `${origin}/pay-success` }],
  [{ address: 'https://other.example/pay-success' }, undefined],
  [{ address: 'pay-success' }, undefined],
  ['{"name":"done"}', { message: { text: '{"name":"done"}', origin } }],
  [null, undefined],
])('a page that posts %j reports %j', (data, result) => {
  expect(readPosted({ data, origin })).toEqual(result);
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

test('a page inside the app can’t read the location', () => {
  render(createElement(WebFrame, { url: origin, label: 'Quote', renderFailed: () => null }));
  expect(jest.mocked(WebView).mock.lastCall?.[0]).toMatchObject({ geolocationEnabled: false });
});

test('a page that was sent as text runs no scripts, and leaves its links to the app', () => {
  const onLink = jest.fn();
  const html = '<meta HTTP-EQUIV="refresh" content="0;url=https://other.example">';
  render(createElement(MessagePage, { html, label: 'News', onLink, onCrash: jest.fn() }));
  const props = jest.mocked(WebView).mock.lastCall![0] as WebViewProps;
  expect(props).toMatchObject({ javaScriptEnabled: false, originWhitelist: ['*'] });
  const page = (props.source as { html: string }).html;
  expect(page.match(/http-equiv="[^"]+"/gi)).toEqual(['http-equiv="Content-Security-Policy"']);
  const mayLoad = (url: string) => props.onShouldStartLoadWithRequest!({ url } as never);
  // On iPhones, the first one is the page itself.
  expect(['about:blank', 'https://other.example/', 'iterable://dismiss'].map(mayLoad)).toEqual([
    true,
    false,
    false,
  ]);
  expect(onLink.mock.calls).toEqual([['https://other.example/'], ['iterable://dismiss']]);
});

test('on Android a page opens after the storage of earlier pages was deleted', async () => {
  jest.replaceProperty(Platform, 'OS', 'android');
  const webViewProps = () => jest.mocked(WebView).mock.lastCall![0] as WebViewProps;
  const open = () =>
    render(createElement(WebFrame, { url: origin, label: 'Quote', renderFailed: () => null })).unmount;
  const sendEvent = (event: 'onMessage' | 'onLoadStart', url: string) =>
    act(async () => webViewProps()[event]?.({ nativeEvent: { url, data: 'done' } } as never));
  let close = open();
  await act(async () => undefined);
  // An earlier version of the app may have opened this origin without saving that.
  expect(webViewProps().source).toMatchObject({ baseUrl: `${origin}/` });
  await sendEvent('onMessage', `${origin}/`);
  expect(webViewProps().source).toEqual({ uri: origin });
  await sendEvent('onLoadStart', `${origin}/pay`);
  await sendEvent('onLoadStart', 'https://bank.example/confirm?id=7');
  close();

  close = open();
  await act(async () => undefined);
  for (const baseUrl of [`${origin}/`, 'https://bank.example/']) {
    expect(webViewProps().source).toMatchObject({ baseUrl, html: expect.stringContaining(clearScript) });
    await sendEvent('onMessage', baseUrl);
  }
  expect(webViewProps()).toMatchObject({ source: { uri: origin }, incognito: true });

  // A second page on top must not delete the data of the first one.
  await sendEvent('onLoadStart', `${origin}/pay`);
  const closeSecond = open();
  await act(async () => undefined);
  expect(webViewProps()).toMatchObject({ source: { uri: origin }, incognito: false });
  closeSecond();
  close();
  jest.restoreAllMocks();
});

test('the storage of pages only counts as deleted when all of it is', async () => {
  const requests: { onsuccess?: () => void }[] = [];
  const stored = new Set(['person', 'quotes']);
  const indexedDB = {
    databases: async () => [{ name: 'quotes' }],
    deleteDatabase: (name: string) => {
      stored.delete(name);
      requests.push({});
      return requests[0];
    },
  };
  const postMessage = jest.fn();
  // Old web views have no `caches`.
  new Function('localStorage', 'indexedDB', 'caches', 'ReactNativeWebView', clearScript)(
    { clear: () => stored.delete('person') },
    indexedDB,
    undefined,
    { postMessage },
  );
  await new Promise(setImmediate);
  expect([...stored]).toEqual([]);
  expect(postMessage).not.toHaveBeenCalled();
  requests[0]!.onsuccess!();
  await new Promise(setImmediate);
  expect(postMessage).toHaveBeenCalledTimes(1);
});
