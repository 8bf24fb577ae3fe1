import { act, render, renderHook } from '@testing-library/react-native';
import { observer } from 'mobx-react-lite';
import { createElement } from 'react';
import { ProcessFlow } from '../../constants/enums';
import { useGraphQLFetch } from '../../hooks/useGraphQLFetch';
import { graphql } from '../../operations/graphql';
import { messaging } from '../../platform/messaging';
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
const json = (answer: object) => new Response(JSON.stringify(answer));
const operations = () => http.mock.calls.map(([, { body }]) => JSON.parse(String(body)).operationName);
const expired = () => json({ errors: [{ message: 'jwt expired' }] });

/** The next call waits until it is answered by hand. */
function holdNextCall() {
  let answer = (_: Response) => {};
  const held = new Promise<Response>((resolve) => {
    answer = resolve;
  });
  http.mockImplementationOnce(() => held);
  return answer;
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

test('three calls that meet an expired token at once end the session once', async () => {
  http.mockImplementation(async (_, { body }) =>
    String(body).includes('cognitoSignOut') ? json({ data: {} }) : expired(),
  );
  const { result } = renderHook(useGraphQLFetch);
  const { generation } = services.nav;
  await act(async () => {
    const call = async () => [await result.current(anything), services.nav.generation];
    const calls = Promise.all([1, 2, 3].map(call));
    await jest.advanceTimersByTimeAsync(100);
    // Each comes back when the session is over, with words that somebody understands.
    const error = { message: 'Your session has ended. Please sign in again.' };
    for (const ended of await calls) expect(ended).toEqual([{ isError: true, error }, generation + 1]);
  });
  expect(operations().filter((name) => name === 'cognitoSignOut')).toHaveLength(1);
  expect(services.nav.generation).toBe(generation + 1);
  expect(session).toMatchObject({ isAuthenticated: false, idToken: null });
});

test('an expired token of the last session leaves the next one alone', async () => {
  const answer = holdNextCall();
  const { result } = renderHook(useGraphQLFetch);
  const call = result.current(anything);
  await jest.advanceTimersByTimeAsync(10);
  signIn('bob-token');
  answer(expired());
  await call;
  expect(session.idToken).toBe('bob-token');
});

test('an answer that comes after the sign-out stores nobody', async () => {
  const answer = holdNextCall();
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
    answer(json({ data: { getUser: { userId: 'ann', firstName: 'Ann' } } }));
    await jest.advanceTimersByTimeAsync(10);
  });
  expect(user.detail).toBeNull();
});

test('whatever fails on the way out, what is personal goes, and the next sign-out works', async () => {
  settings.setKivoPIN('4711');
  settings.setKivoPINEnabled(true);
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
    const done = jest.fn();
    signOut(done);
    // A second tap meanwhile changes nothing.
    signOut(done);
    await jest.advanceTimersByTimeAsync(10_000);
    expect(done).toHaveBeenCalledTimes(1);
    expect(user.detail).toBeNull();
    expect(monitorCredit.data ?? idp.data).toBeUndefined();
    expect(flow.flow).toBeNull();
    expect(preference.localFeaturesExplored).toEqual([]);
    expect(settings).toMatchObject({ kivoPIN: '', kivoPINEnabled: false });
    expect(session).toMatchObject({ isAuthenticated: false, isSignoutInProgress: false });
    if (round === 1) signIn();
  }
});

test('a call that a page still sends after its person has left closes nothing of the next one', async () => {
  const { result } = renderHook(useGraphQLFetch);
  session.clear();
  http.mockImplementation(async () => expired());
  const { generation } = services.nav;
  session.setEmail('ben@kivo.test');
  await act(() => result.current(anything));
  expect(services.nav.generation).toBe(generation);
  expect(session.email).toBe('ben@kivo.test');
});
