import { act, renderHook } from '@testing-library/react-native';
import { useGraphQLFetch } from '../../hooks/useGraphQLFetch';
import { services } from '../../services/services';
import { mayOpenChat, stores } from '../../stores/stores';
import { signInAndProceed } from './signInAndProceed';

let mockIsOnline = true;
jest.mock('../../platform/connectivity', () => ({ isConnected: async () => mockIsOnline }));

const { preference, session, user, secureEnv } = stores;
const push = jest.spyOn(services.nav, 'push').mockImplementation(() => undefined);
const restart = jest.spyOn(services.nav, 'restart').mockImplementation(() => undefined);
const feedback = (screen: string) => ['Loose', { screen: 'Feedbacks', params: { screen } }];
const linked = ['Loose', { screen: 'KycSuccess' }];

/** The backend's responses by operation name. */
let backend: Record<string, object>;

beforeEach(() => {
  jest.useFakeTimers();
  jest.clearAllMocks();
  mockIsOnline = true;
  backend = { getIterableKivoJWT: { data: { getIterableKivoJWT: 'jwt' } } };
  global.fetch = (async (_: string, init: RequestInit) =>
    new Response(JSON.stringify(backend[JSON.parse(String(init.body)).operationName] ?? {}))) as typeof fetch;
  session.clear();
  user.clear();
  secureEnv.set({ VGS_GRAPHQL_URL: 'https://vault.test/graphql', ITERABLE_API_KEY: 'i' });
  session.setTokens('access', 'refresh', 'ann-token', 3600);
  session.setEmail('ann@kivo.test');
});
afterEach(() => jest.useRealTimers());

async function proceed() {
  const { result } = renderHook(useGraphQLFetch);
  let problem: string | undefined;
  await act(async () => {
    const end = signInAndProceed(result.current, async () => undefined);
    await jest.advanceTimersByTimeAsync(100);
    problem = await end;
  });
  return problem;
}

const ready = { userId: 'ann', userLoanStatus: 3, checkingAccountsLinked: 2, varnHandle: 'ann' };

test.each<[string, object, unknown[] | undefined, unknown[] | undefined]>([
  [
    'a pending identity check of a blocked account',
    { kycCheck: 'pending', userLoanStatus: 0 },
    feedback('KYCVerificationPending'),
    undefined,
  ],
  ['a blocked account', { userLoanStatus: 0 }, feedback('Sorry'), undefined],
  ['a blocked identity', { kycCheck: 'blocked' }, feedback('Sorry'), undefined],
  [
    'a place on the wait-list',
    { userLoanStatus: 9, checkingAccountsPreLinked: 0 },
    ['PreAuth', { screen: 'WaitListVerifyCheckingAccount' }],
    undefined,
  ],
  ['no bank account', { checkingAccountsLinked: 0 }, undefined, linked],
  ['no @tag', { varnHandle: null }, undefined, ['Loose', { screen: 'Username' }]],
  ['nothing missing', {}, undefined, ['App']],
])('%s opens the right screen', async (_, record, pushed, opened) => {
  backend.getUser = { data: { getUser: { ...ready, ...record } } };
  session.setDobMismatchPrefillError(true, '1990-01-01');
  // Their last session has expired since they wrote to the support team.
  preference.setChatUserId('ann');
  expect(mayOpenChat()).toBe(false);
  expect(await proceed()).toBeUndefined();
  expect(push.mock.calls[0]).toEqual(pushed);
  expect(restart.mock.calls[0]).toEqual(opened);
  expect(session.isAuthenticated).toBe(!!opened);
  // Signed-in users aren't asked for their date of birth again.
  expect(session.dobMismatchPrefillError).toBe(!opened);
  expect(user.detail?.userId).toBe(opened && 'ann');
  // Those who are refused need its answer too.
  expect(mayOpenChat()).toBe(true);
});

test.each([
  [2, true],
  [3, false],
])(
  'loan status %s without a bank account sets isNoCheckingAccountsWithULSNot3: %s',
  async (userLoanStatus, isSet) => {
    backend.getUser = { data: { getUser: { ...ready, userLoanStatus, checkingAccountsLinked: 0 } } };
    await proceed();
    expect(session.isNoCheckingAccountsWithULSNot3).toBe(isSet);
  },
);

test('without a user record the sign-in fails with a message', async () => {
  backend.getUser = { errors: [{ message: 'Try later' }] };
  expect(await proceed()).toBe('Try later');
  mockIsOnline = false;
  expect(await proceed()).toMatch('internet connection');
  expect(session.isAuthenticated).toBe(false);
  expect([...push.mock.calls, ...restart.mock.calls]).toEqual([]);
});

test('a token that is refused during the sign-in ends the session', async () => {
  backend.getUser = { data: { getUser: ready } };
  backend.getIterableKivoJWT = { errors: [{ message: 'jwt expired' }] };
  await proceed();
  expect(session).toMatchObject({ isAuthenticated: false, idToken: null });
  expect(user.detail).toBeNull();
  expect(restart).not.toHaveBeenCalled();
});
