import { showAlert } from '../../platform/alert';
import { biometrics } from '../../platform/biometrics';
import { signOut } from '../../security/useSignOut';
import { SecureStaticEnv } from '../../stores/secureEnv';
import { stores } from '../../stores/stores';
import { type Movement, moveInTurn, moveMoney } from './moveMoney';

jest.mock('../../platform/connectivity', () => ({ isConnected: async () => true }));
jest.mock('../../platform/alert', () => ({ showAlert: jest.fn() }));

const { session, settings, user } = stores;
let isBalanceKnown: boolean;

beforeEach(() => {
  jest.useFakeTimers({ doNotFake: ['setImmediate', 'nextTick'] });
  isBalanceKnown = true;
  SecureStaticEnv.VGS_GRAPHQL_URL = 'https://vault.test/graphql';
  global.fetch = (async (_: string, { body }: RequestInit) => {
    if (!isBalanceKnown) throw new Error('No answer');
    const data = String(body).includes('fundsSummary')
      ? { fundsSummary: { walletBalance: 128.2 } }
      : { getUser: { userId: 'ann' } };
    return new Response(JSON.stringify({ data }));
  }) as typeof fetch;
  session.clear();
  session.setTokens('access', 'refresh', 'ann-token', 3600);
  session.setIsAuthenticated(true);
  settings.setBiometricEnabled(true);
  jest.spyOn(biometrics, 'check').mockResolvedValue({ available: true, biometryType: 'FaceID' });
  jest.spyOn(biometrics, 'prompt').mockResolvedValue(true);
});
afterEach(() => {
  jest.restoreAllMocks();
  jest.runAllTimers();
  jest.useRealTimers();
});

const done = { data: { kivoWithdrawal: { amount: 20 } } };
const failure = (error: object) => ({ isError: true as const, error });

test.each([
  ['an answer', done, { kind: 'done', ...done }],
  [
    'a refusal',
    failure({ message: 'Too much', code: 'LIMIT' }),
    { kind: 'refused', message: 'Too much', code: 'LIMIT' },
  ],
  [
    'no connection',
    undefined,
    { kind: 'refused', message: 'Please check your internet connect and try again.', isOffline: true },
  ],
  ['silence', failure({ isUnanswered: true }), { kind: 'unknown' }],
  ['a gateway', failure({ statusCode: 504 }), { kind: 'unknown' }],
  [
    'a step before it',
    { kind: 'refused' as const, message: 'Card declined' },
    { kind: 'refused', message: 'Card declined' },
  ],
])('%s tells what became of the money', async (_, answer, outcome) => {
  expect(await moveMoney({ lock: 'none', send: async () => answer })).toEqual(outcome);
});

test('from the press to the outcome nothing else moves', async () => {
  let finish = (_: typeof done) => {};
  const send = jest.fn(
    () =>
      new Promise<typeof done>((resolve) => {
        finish = resolve;
      }),
  );
  const moving = moveMoney({ lock: 'withdrawal', send });
  const others = [moveMoney({ lock: 'none', send }), moveMoney({ lock: 'sendMoney', send })];
  expect(await Promise.all(others)).toEqual([{ kind: 'notSent' }, { kind: 'notSent' }]);
  await new Promise(setImmediate);
  expect(await moveMoney({ lock: 'none', send })).toEqual({ kind: 'notSent' });
  finish(done);
  expect(await moving).toMatchObject({ kind: 'done' });
  expect(send).toHaveBeenCalledTimes(1);
});

test('after an unknown outcome the next try waits for the fresh balance', async () => {
  isBalanceKnown = false;
  const send = jest.fn(async () => failure({ statusCode: 502 }));
  const press = () => moveMoney({ lock: 'none', send });
  expect(await press()).toEqual({ kind: 'unknown' });
  expect(await press()).toEqual({ kind: 'notSent' });
  isBalanceKnown = true;
  // This press brings the balance; only the one after it, with the balance in view, sends.
  expect(await press()).toEqual({ kind: 'notSent' });
  expect(user.fundsSummary).toEqual({ walletBalance: 128.2 });
  expect(send).toHaveBeenCalledTimes(1);
  await press();
  expect(send).toHaveBeenCalledTimes(2);
});

test('whoever can’t unlock gets out, and whoever tries again goes on', async () => {
  const send = jest.fn(async () => done);
  const onUnlockAgain = jest.fn();
  const movement: Movement<unknown> = { lock: 'fundsRefund', onUnlockAgain, send };
  const alert = jest.mocked(showAlert);
  jest.mocked(biometrics.prompt).mockResolvedValueOnce(false);
  alert.mockResolvedValueOnce(false);
  expect(await moveMoney(movement)).toEqual({ kind: 'notSent' });
  expect(send).not.toHaveBeenCalled();

  jest.mocked(biometrics.prompt).mockResolvedValueOnce(false);
  alert.mockResolvedValueOnce(true);
  expect(await moveMoney(movement)).toMatchObject({ kind: 'done' });
  expect(onUnlockAgain).toHaveBeenCalledTimes(1);
  expect(alert.mock.calls[1]).toEqual([
    'Authenticate',
    'You have setup biometric authentication, unlock the device to continue',
    'Unlock',
    'Cancel',
  ]);

  // The choice of locks opens, and the movement has ended.
  settings.setBiometricEnabled(false);
  expect(await moveMoney(movement)).toEqual({ kind: 'notSent' });
  expect(session.moneyState).toBeNull();
});

test('a sign-out during the lock sends nothing, and leaves the next person free', async () => {
  let pass = (_: boolean) => {};
  jest.mocked(biometrics.prompt).mockReturnValue(
    new Promise((resolve) => {
      pass = resolve;
    }),
  );
  const send = jest.fn(async () => done);
  const moving = moveMoney({ lock: 'withdrawal', send });
  await signOut();
  session.setMoneyState('moving');
  pass(true);
  expect(await moving).toEqual({ kind: 'notSent' });
  expect(send).not.toHaveBeenCalled();
  expect(session.moneyState).toBe('moving');
});

test('the next person doesn’t hear what became of somebody else’s money', async () => {
  let answer = (_: typeof done) => {};
  const send = jest.fn(
    () =>
      new Promise<typeof done>((resolve) => {
        answer = resolve;
      }),
  );
  const moving = moveMoney({ lock: 'none', send });
  await signOut();
  answer(done);
  expect(await moving).toEqual({ kind: 'notSent' });
  expect(send).toHaveBeenCalledTimes(1);
});

test('nor that somebody else’s money may have moved', async () => {
  const backend = global.fetch;
  let answer = () => {};
  const balance = new Promise<void>((resolve) => {
    answer = resolve;
  });
  global.fetch = async (url, init) => {
    if (String(init?.body).includes('fundsSummary')) await balance;
    return backend(url, init);
  };
  const moving = moveMoney({ lock: 'none', send: async () => failure({ statusCode: 504 }) });
  await signOut();
  answer();
  expect(await moving).toEqual({ kind: 'notSent' });
});

test('money from others waits for what became of the last movement, and the next page still tells of that', async () => {
  const send = jest.fn(async () => done);
  isBalanceKnown = false;
  session.setMoneyState('unknown');
  expect(await moveInTurn(send)).toEqual({ kind: 'notSent' });
  isBalanceKnown = true;
  expect(await moveInTurn(send)).toMatchObject({ kind: 'done' });
  expect(send).toHaveBeenCalledTimes(1);
  expect(session.moneyState).toBe('checked');
});
