import { AppState } from 'react-native';
import { graphQLFetcher } from '../api/graphQLFetcher';
import { userQuery } from '../operations/user';
import type { PushMessage } from '../platform/messaging/types';
import { outsideCalls } from '../platform/outside/outsideCalls';
import { storage } from '../stores/persist';
import { hydrateStores, stores } from '../stores/stores';
import { deleteToken, pushNotificationOnTapHandler, setPushNotificationHandlers } from './push';

type Listener = (message: PushMessage) => void;

const mockListeners: Record<string, Set<Listener>> = {
  message: new Set(),
  push: new Set(),
  local: new Set(),
  dismissed: new Set(),
};
const mockListen = (kind: string, listener: Listener) => {
  mockListeners[kind]!.add(listener);
  return () => mockListeners[kind]!.delete(listener);
};
const mockShown = jest.fn(async (_message: PushMessage) => undefined);
const mockDismissed = jest.fn(async (_id: string) => undefined);
const mockToken = { current: 'ann' };
const mockDeleteToken = jest.fn(async () => {
  mockToken.current = 'ben';
});
const mockAllDismissed = jest.fn(async () => undefined);
const mockOpened = jest.fn(async (_url: string) => undefined);

jest.mock('../platform/messaging', () => ({
  messaging: {
    onMessage: (listener: Listener) => mockListen('message', listener),
    onPressed: (kind: string, listener: Listener) => mockListen(kind, listener),
    onDismissed: (listener: Listener) => mockListen('dismissed', listener),
    getInitialMessage: async () => null,
    getToken: async () => mockToken.current,
    deleteToken: () => mockDeleteToken(),
    present: (message: PushMessage) => mockShown(message),
    dismiss: (id: string) => mockDismissed(id),
    dismissAll: () => mockAllDismissed(),
  },
}));
const mockPhone = { appPlatform: 'android' };
jest.mock('../platform/device', () => ({
  get appPlatform() {
    return mockPhone.appPlatform;
  },
}));
jest.mock('../platform/links', () => ({ links: { open: (url: string) => mockOpened(url) } }));
let mockConnectivity: (isConnected: boolean) => void;
jest.mock('../platform/connectivity', () => ({
  isConnected: async () => true,
  onConnectivity(listener: typeof mockConnectivity) {
    mockConnectivity = listener;
    return () => undefined;
  },
}));

const ids = { campaignId: 'spring', templateId: 't1', messageId: 'm1' };
const itbl = { ...ids, defaultAction: { type: 'openUrl', data: 'kivo://feed' } };
const notification = { title: 'You got $20', body: 'Ana sent it just now.' };
const openings = () => outsideCalls.filter(({ call }) => call === 'trackPushOpen').length;
const arrive = (kind: string, message: PushMessage) => {
  for (const listener of mockListeners[kind]!) listener(message);
};

beforeAll(setPushNotificationHandlers);
beforeEach(() => {
  AppState.currentState = 'active';
  outsideCalls.length = 0;
  jest.clearAllMocks();
});

test('a message that arrives in the open app is shown once; a tap on it is tracked and opens its link', () => {
  const message = { notification, data: { itbl: JSON.stringify(itbl) } };
  arrive('message', message);
  expect(mockShown).toHaveBeenCalledTimes(1);
  expect(mockOpened).not.toHaveBeenCalled();

  arrive('local', { id: 'n1', ...mockShown.mock.calls[0]![0] });
  expect(mockDismissed.mock.calls).toEqual([['n1']]);
  expect(mockOpened.mock.calls).toEqual([['kivo://feed']]);
  expect(openings()).toBe(1);
});

test.each<[string, PushMessage, string?]>([
  ['without a text', { notification: { title: 'You got $20', body: '' } }],
  ['without a notification', { data: { url: 'kivo://feed' } }],
  ['on an iPhone', { notification }, 'ios'],
])('a message %s isn’t shown in the open app', (_, message, phone = 'android') => {
  mockPhone.appPlatform = phone;
  arrive('message', message);
  expect(mockShown).not.toHaveBeenCalled();
  mockPhone.appPlatform = 'android';
});

test.each<[string, unknown, number, string[]]>([
  ['an object', itbl, 1, ['kivo://feed']],
  ['JSON text', JSON.stringify(itbl), 1, ['kivo://feed']],
  ['no message id', { ...itbl, messageId: undefined }, 0, ['kivo://feed']],
  ['another action', { ...itbl, defaultAction: { type: 'dismiss', data: 'kivo://feed' } }, 1, []],
  ['invalid JSON', '{"campaignId":', 0, []],
  ['missing', undefined, 0, []],
])('a tapped push message whose marketing data is: %s', (_, part, counted, links) => {
  pushNotificationOnTapHandler({ notification, data: { itbl: part } }, true);
  expect(openings()).toBe(counted);
  expect(mockOpened.mock.calls.flat()).toEqual(links);
});

test('after a tap on a push message, requests contain its campaign', async () => {
  jest.useFakeTimers();
  const fetched = jest
    .spyOn(globalThis, 'fetch')
    .mockImplementation(async () => new Response('{"data": {"getUser": {}}}'));
  const campaignOf = async () => {
    await graphQLFetcher(userQuery, { bypassDedup: true });
    return (fetched.mock.lastCall![1]!.headers as Record<string, unknown>).campaignId;
  };
  stores.global.setIterableCampaignId('winter');
  expect(await campaignOf()).toBe('winter');
  arrive('push', { data: { itbl } });
  expect(await campaignOf()).toBe('spring');
  // Phones send no request at all if one of its headers is a number.
  arrive('push', { data: { itbl: { ...itbl, campaignId: 12345 } } });
  expect(await campaignOf()).toBe('12345');
  expect(outsideCalls.at(-1)!.details[0]).toMatchObject({ campaignId: 12345 });
  jest.useRealTimers();
});

test('a sign-out removes all notifications, and later taps in the open app do nothing', async () => {
  await deleteToken();
  expect(mockAllDismissed).toHaveBeenCalledTimes(1);
  arrive('local', { id: 'n2', notification, data: { itbl } });
  expect(mockOpened).not.toHaveBeenCalled();
  expect(openings()).toBe(0);
});

test('after an offline sign-out the token is deleted once, when the connection returns', async () => {
  mockDeleteToken.mockRejectedValueOnce(new Error('Offline'));
  await expect(deleteToken()).rejects.toThrow('Offline');
  mockConnectivity(false);
  expect(mockDeleteToken).toHaveBeenCalledTimes(1);
  mockConnectivity(true);
  await new Promise(process.nextTick);
  expect(stores.settings.isPushTokenLeft).toBe(false);
  // The next user's token is kept.
  mockConnectivity(true);
  expect(mockDeleteToken).toHaveBeenCalledTimes(2);
});

test('after an offline sign-out the next user gets a new token, even after a restart', async () => {
  mockToken.current = 'ann';
  mockDeleteToken.mockRejectedValueOnce(new Error('Offline'));
  await hydrateStores();
  await expect(deleteToken()).rejects.toThrow('Offline');
  await storage.flush();
  // The next start deletes the token first.
  const next = {} as typeof import('./push') & typeof import('../stores/stores');
  jest.isolateModules(() => Object.assign(next, require('./push'), require('../stores/stores')));
  await next.hydrateStores();
  await next.setPushNotificationHandlers();
  expect(mockDeleteToken).toHaveBeenCalledTimes(2);
  expect(await next.getToken()).toBe('ben');
  await next.getToken();
  expect(mockDeleteToken).toHaveBeenCalledTimes(2);
});
