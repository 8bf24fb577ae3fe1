import { AppState } from 'react-native';
import { graphQLFetcher } from '../api/graphQLFetcher';
import { userQuery } from '../operations/shared';
import type { PushMessage } from '../platform/messaging/types';
import { outsideCalls } from '../platform/outside/tell';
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
const mockTakenAway = jest.fn(async (_id: string) => undefined);
const mockToken = { current: 'ann' };
const mockForget = jest.fn(async () => {
  mockToken.current = 'ben';
});
const mockAllTakenAway = jest.fn(async () => undefined);
const mockOpened = jest.fn(async (_url: string) => undefined);

jest.mock('../platform/messaging', () => ({
  messaging: {
    onMessage: (listener: Listener) => mockListen('message', listener),
    onPressed: (kind: string, listener: Listener) => mockListen(kind, listener),
    onDismissed: (listener: Listener) => mockListen('dismissed', listener),
    getInitialMessage: async () => null,
    getToken: async () => mockToken.current,
    deleteToken: () => mockForget(),
    present: (message: PushMessage) => mockShown(message),
    dismiss: (id: string) => mockTakenAway(id),
    dismissAll: () => mockAllTakenAway(),
  },
}));
const mockPhone = { appPlatform: 'android' };
jest.mock('../platform/device', () => ({
  get appPlatform() {
    return mockPhone.appPlatform;
  },
}));
jest.mock('../platform/links', () => ({ links: { open: (url: string) => mockOpened(url) } }));
let mockSetConnected: (isConnected: boolean) => void;
jest.mock('../platform/connectivity', () => ({
  isConnected: async () => true,
  onConnectivity(listener: typeof mockSetConnected) {
    mockSetConnected = listener;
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

test('a message in front becomes one notification; pressing it counts the opening and opens its link once', () => {
  const message = { notification, data: { itbl: JSON.stringify(itbl) } };
  arrive('message', message);
  expect(mockShown).toHaveBeenCalledTimes(1);
  expect(mockOpened).not.toHaveBeenCalled();

  arrive('local', { id: 'n1', ...mockShown.mock.calls[0]![0] });
  expect(mockTakenAway.mock.calls).toEqual([['n1']]);
  expect(mockOpened.mock.calls).toEqual([['kivo://feed']]);
  expect(openings()).toBe(1);
});

test.each<[string, PushMessage, string?]>([
  ['without a text', { notification: { title: 'You got $20', body: '' } }],
  ['without a visible part', { data: { url: 'kivo://feed' } }],
  ['on an iPhone', { notification }, 'ios'],
])('a message in front %s is not shown', (_, message, phone = 'android') => {
  mockPhone.appPlatform = phone;
  arrive('message', message);
  expect(mockShown).not.toHaveBeenCalled();
  mockPhone.appPlatform = 'android';
});

test.each<[string, unknown, number, string[]]>([
  ['a record', itbl, 1, ['kivo://feed']],
  ['a text', JSON.stringify(itbl), 1, ['kivo://feed']],
  ['no message id', { ...itbl, messageId: undefined }, 0, ['kivo://feed']],
  ['another action', { ...itbl, defaultAction: { type: 'dismiss', data: 'kivo://feed' } }, 1, []],
  ['broken text', '{"campaignId":', 0, []],
  ['nothing', undefined, 0, []],
])('a pressed push whose marketing part is %s', (_, part, counted, links) => {
  pushNotificationOnTapHandler({ notification, data: { itbl: part } }, true);
  expect(openings()).toBe(counted);
  expect(mockOpened.mock.calls.flat()).toEqual(links);
});

test('the campaign of an opened push goes with the next call to the backend', async () => {
  jest.useFakeTimers();
  const fetched = jest
    .spyOn(globalThis, 'fetch')
    .mockImplementation(async () => new Response('{"data": {"getUser": {}}}'));
  const campaignOf = async () => {
    await graphQLFetcher(userQuery, { bypassDedup: true });
    return new Headers(fetched.mock.lastCall![1]!.headers).get('campaignId');
  };
  stores.global.setIterableCampaignId('winter');
  expect(await campaignOf()).toBe('winter');
  arrive('push', { data: { itbl } });
  expect(await campaignOf()).toBe('spring');
  jest.useRealTimers();
});

test('after the sign-out no notification stands, and one pressed in the open app does nothing', async () => {
  await deleteToken();
  expect(mockAllTakenAway).toHaveBeenCalledTimes(1);
  arrive('local', { id: 'n2', notification, data: { itbl } });
  expect(mockOpened).not.toHaveBeenCalled();
  expect(openings()).toBe(0);
});

test('the token of somebody who left without a connection goes as soon as that is back, once', async () => {
  mockForget.mockRejectedValueOnce(new Error('Offline'));
  await expect(deleteToken()).rejects.toThrow('Offline');
  mockSetConnected(false);
  expect(mockForget).toHaveBeenCalledTimes(1);
  mockSetConnected(true);
  await new Promise(process.nextTick);
  expect(stores.settings.isPushTokenLeft).toBe(false);
  // The next person's stays.
  mockSetConnected(true);
  expect(mockForget).toHaveBeenCalledTimes(2);
});

test('who signs out without a connection leaves no token to the next person', async () => {
  mockToken.current = 'ann';
  mockForget.mockRejectedValueOnce(new Error('Offline'));
  await hydrateStores();
  await expect(deleteToken()).rejects.toThrow('Offline');
  await storage.flush();
  // Nor once the app was closed: the next start takes it back.
  const next = {} as typeof import('./push') & typeof import('../stores/stores');
  jest.isolateModules(() => Object.assign(next, require('./push'), require('../stores/stores')));
  await next.hydrateStores();
  await next.setPushNotificationHandlers();
  expect(mockForget).toHaveBeenCalledTimes(2);
  expect(await next.getToken()).toBe('ben');
  await next.getToken();
  expect(mockForget).toHaveBeenCalledTimes(2);
});
