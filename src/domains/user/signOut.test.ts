import { act, render, renderHook } from '@testing-library/react-native';
import { observer } from 'mobx-react-lite';
import { createElement } from 'react';
import { ProcessFlow } from '../../constants/enums';
import { useGraphQLFetch } from '../../hooks/useGraphQLFetch';
import { graphql } from '../../operations/graphql';
import { messaging } from '../../platform/messaging';
import { outsideCalls } from '../../platform/outside/outsideCalls';
import { supportChat } from '../../platform/supportChat';
import { signOut } from '../../security/useSignOut';
import { services } from '../../services/services';
import { SecureStaticEnv } from '../../stores/secureEnv';
import { stores } from '../../stores/stores';
import { useUserData } from './useUserData';

jest.mock('../../platform/connectivity', () => ({
  isConnected: async () => true,
  onConnectivity: () => () => undefined,
}));

const { session, user, settings, monitorCredit, idp, preference, global: flow } = stores;
const anything = graphql(`mutation { markNotificationsRead }`);

const http = jest.fn<Promise<Response>, [string, RequestInit]>();
const json = (body: object) => new Response(JSON.stringify(body));
const operations = () => http.mock.calls.map(([, { body }]) => JSON.parse(String(body)).operationName);
const expired = () => json({ errors: [{ message: 'jwt expired' }] });

/** The next request stays open until the returned function is called with its response. */
function holdNextRequest() {
  let respond = (_: Response) => {};
  const held = new Promise<Response>((resolve) => {
    respond = resolve;
  });
  http.mockImplementationOnce(() => held);
  return respond;
}

function signIn(idToken = 'ann-token') {
  session.setTokens('access', 'refresh', idToken, 3600);
  session.setIsAuthenticated(true);
  user.setUserDetail({ userId: 'ann', firstName: 'Ann' });
}

beforeEach(() => {
  jest.useFakeTimers();
  global.fetch = http as unknown as typeof fetch;
  http.mockReset().mockImplementation(async () => json({ data: {} }));
  SecureStaticEnv.VGS_GRAPHQL_URL = 'https://vault.test/graphql';
  signIn();
});
afterEach(async () => {
  await jest.runAllTimersAsync();
  jest.useRealTimers();
  jest.restoreAllMocks();
});

test('three requests with an expired token end the session only once', async () => {
  http.mockImplementation(async (_, { body }) =>
    String(body).includes('cognitoSignOut') ? json({ data: {} }) : expired(),
  );
  const { result } = renderHook(useGraphQLFetch);
  const { generation } = services.nav;
  await act(async () => {
    const request = async () => [await result.current(anything), services.nav.generation];
    const requests = Promise.all([1, 2, 3].map(request));
    await jest.advanceTimersByTimeAsync(100);
    // Each request ends after the session did, with a message for the user.
    const error = { message: 'Your session has ended. Please sign in again.' };
    for (const ended of await requests) expect(ended).toEqual([{ isError: true, error }, generation + 1]);
  });
  expect(operations().filter((name) => name === 'cognitoSignOut')).toHaveLength(1);
  expect(services.nav.generation).toBe(generation + 1);
  expect(session).toMatchObject({ isAuthenticated: false, idToken: null });
});

test('a late response about an expired token does not end the next session', async () => {
  const respond = holdNextRequest();
  const { result } = renderHook(useGraphQLFetch);
  const request = result.current(anything);
  await jest.advanceTimersByTimeAsync(10);
  signIn('bob-token');
  respond(expired());
  await request;
  expect(session.idToken).toBe('bob-token');
});

test('a user record that arrives after the sign-out is not stored', async () => {
  const respond = holdNextRequest();
  const Page = observer(function Page() {
    useUserData();
    return null;
  });
  render(createElement(Page));
  await act(() => jest.advanceTimersByTimeAsync(10));
  await act(async () => {
    const out = signOut();
    await jest.advanceTimersByTimeAsync(100);
    await out;
    respond(json({ data: { getUser: { userId: 'ann', firstName: 'Ann' } } }));
    await jest.advanceTimersByTimeAsync(10);
  });
  expect(user.detail).toBeNull();
});

test('a sign-out removes all personal data even if some of its steps fail, and the next one works', async () => {
  settings.setKivoPIN('4711');
  settings.setKivoPINEnabled(true);
  // Otherwise the next start would ask for the fingerprint of somebody who has signed out.
  settings.setBiometricEnabled(true);
  monitorCredit.set({ score: { value: 700 } });
  idp.set({ ssn: null });
  preference.addLocalFeatureExplored('tax');
  flow.setFlow(ProcessFlow.SEND_MONEY);
  http.mockImplementation(() => new Promise(() => undefined));
  jest.spyOn(messaging, 'deleteToken').mockRejectedValue(new Error('No push service'));
  jest.spyOn(supportChat, 'resetUser').mockImplementation(() => {
    throw new Error('No chat');
  });
  for (const round of [1, 2]) {
    outsideCalls.length = 0;
    const done = jest.fn();
    signOut(done);
    // A second tap during the sign-out changes nothing.
    signOut(done);
    await jest.advanceTimersByTimeAsync(10_000);
    expect(done).toHaveBeenCalledTimes(1);
    expect(user.detail).toBeNull();
    expect(monitorCredit.data ?? idp.data).toBeUndefined();
    expect(flow.flow).toBeNull();
    expect(preference.localFeaturesExplored).toEqual([]);
    expect(settings).toMatchObject({
      kivoPIN: '',
      kivoPINEnabled: false,
      biometricEnabled: false,
      lastUserId: null,
    });
    expect(session).toMatchObject({ isAuthenticated: false, isSignoutInProgress: false });
    const calls = outsideCalls.map(({ service, call, details }) => [service, call, ...details].join(' '));
    expect(calls).toEqual(
      expect.arrayContaining([
        ...['attribution setCustomerUserId ', 'crashCollection setUserId '],
        ...['crashCollection setAttribute email', 'crashCollection setAttribute phoneNumber'],
      ]),
    );
    if (round === 1) signIn();
  }
});

test('a new user who signs out after a refused sign-up leaves no support chat behind', async () => {
  const resetChat = jest.spyOn(supportChat, 'resetUser');
  session.setIsAuthenticated(false);
  signOut();
  await jest.advanceTimersByTimeAsync(10_000);
  expect(resetChat).toHaveBeenCalledTimes(1);
});

test('a request that a screen sends after the sign-out does not affect the next user', async () => {
  const { result } = renderHook(useGraphQLFetch);
  session.clear();
  http.mockImplementation(async () => expired());
  const { generation } = services.nav;
  session.setEmail('ben@kivo.test');
  await act(() => result.current(anything));
  expect(services.nav.generation).toBe(generation);
  expect(session.email).toBe('ben@kivo.test');
});
