import { act, renderHook } from '@testing-library/react-native';
import { AppState } from 'react-native';
import { isExplored } from '../../domains/user/isExplored';
import { MarketingAutomationSuite } from '../../identity/MarketingAutomationSuite';
import { outsideCalls } from '../../platform/outside/outsideCalls';
import * as push from '../../push/push';
import { stores } from '../../stores/stores';
import { initMixpanel } from '../../telemetry/productAnalytics';
import { useHomeArrival } from './useHomeArrival';

jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  useFocusEffect: jest.requireActual('react').useEffect,
}));
jest.mock('../../platform/connectivity', () => ({ isConnected: async () => true }));
jest.mock('../../platform/device', () => ({
  appPlatform: 'android',
  deviceFacts: {},
  getUniqueId: async () => 'phone-1',
}));

const { session, user, secureEnv } = stores;
const http = jest.fn<Promise<Response>, [string, RequestInit]>();
const sent = (operation: string) =>
  http.mock.calls
    .map(([, { body }]) => (body ? JSON.parse(String(body)) : {}))
    .filter(({ operationName }) => operationName === operation)
    .map(({ variables }) => variables.input);
const countCalls = (service: string, call: string) =>
  outsideCalls.filter((entry) => entry.service === service && entry.call === call).length;

let comeBack: () => void;
beforeEach(async () => {
  jest.useFakeTimers();
  global.fetch = http as unknown as typeof fetch;
  http.mockReset().mockImplementation(async (_, { body }) => {
    const isToken = String(body).includes('getIterableKivoJWT');
    return new Response(JSON.stringify({ data: isToken ? { getIterableKivoJWT: 'jwt' } : {} }));
  });
  jest.spyOn(AppState, 'addEventListener').mockImplementation((_, listener) => {
    comeBack = () => listener('active');
    return { remove: () => undefined } as ReturnType<typeof AppState.addEventListener>;
  });
  secureEnv.set({ ITERABLE_API_KEY: 'i' });
  session.setTokens('access', 'refresh', 'ann-token', 3600);
  await initMixpanel('token');
  outsideCalls.length = 0;
});
afterEach(() => {
  jest.restoreAllMocks();
  jest.useRealTimers();
});
const settle = () => act(() => jest.advanceTimersByTimeAsync(100));

test('analytics and marketing identify the user once, the crash reporter after each change', async () => {
  // If the record couldn't be loaded at the start, it is empty.
  user.setUserDetail();
  renderHook(useHomeArrival);
  await settle();
  expect(countCalls('marketing', 'trackEvent')).toBe(1);
  expect(countCalls('productAnalytics', 'identify')).toBe(0);
  for (const email of ['ann@kivo.test', 'lee@kivo.test']) {
    act(() => user.setUserDetail({ userId: 'ann', email }));
    await settle();
  }
  expect(countCalls('productAnalytics', 'identify')).toBe(1);
  expect(sent('getIterableKivoJWT')).toEqual([{ email: 'ann@kivo.test', platform: 'app' }]);
  expect(countCalls('marketing', 'setUserId')).toBe(1);
  expect(countCalls('crashReporter', 'setUser')).toBe(2);
});

test('marketing doesn’t identify a user who signed out during the request', async () => {
  MarketingAutomationSuite.signOutFromIterable();
  http.mockImplementation(async (_, { body }) => {
    if (String(body).includes('getIterableKivoJWT')) session.clear();
    return new Response('{"data": {"getIterableKivoJWT": "jwt"}}');
  });
  act(() => user.setUserDetail({ userId: 'ann', email: 'ann@kivo.test' }));
  renderHook(useHomeArrival);
  await settle();
  expect(sent('getIterableKivoJWT')).toHaveLength(1);
  expect(countCalls('marketing', 'setUserId')).toBe(0);
});

test('the backend gets the push token as soon as the user allows notifications, and may refuse it', async () => {
  const permission = jest.spyOn(push, 'checkNotificationPermissions');
  jest.spyOn(push, 'getToken').mockResolvedValue('push-1');
  renderHook(useHomeArrival);
  await settle();
  expect(sent('updateUser')).toEqual([]);
  permission.mockResolvedValue({ status: 'granted' });
  // An expired token must not interrupt the user each time they return to the app.
  http.mockImplementation(async () => new Response('{"errors": [{"message": "jwt expired"}]}'));
  comeBack();
  await settle();
  expect(sent('updateUser')).toEqual([{ token: 'push-1', platform: 'android', uuid: 'phone-1' }]);
  expect(session.idToken).toBe('ann-token');
});

test('intros that were seen on this phone are reported once, in order, and don’t appear again', async () => {
  const { preference, global: flow } = stores;
  for (const name of ['tax', 'pfm'] as const) preference.addLocalFeatureExplored(name);
  flow.setFeature('tax');
  renderHook(useHomeArrival);
  act(() => user.setUserDetail({ userId: 'ann', email: 'ann@kivo.test' }));
  await settle();
  act(() => user.setUserDetail({ firstName: 'Ann' }));
  await settle();
  expect(sent('markFeatureAsExplored')).toEqual([{ featureName: 'tax' }, { featureName: 'pfm' }]);
  expect(session.freeTrailFeaturesFirstTimeExploring).toEqual(['tax', 'pfm']);
  expect(preference.localFeaturesExplored).toEqual([]);
  expect(isExplored('tax')).toBe(true);
  expect(flow.feature).toBeNull();
});
