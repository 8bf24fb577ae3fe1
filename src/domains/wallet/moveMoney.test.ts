import { NavigationContext } from '@react-navigation/native';
import { act, renderHook } from '@testing-library/react-native';
import { type ComponentProps, createElement, type PropsWithChildren } from 'react';
import { AppState } from 'react-native';
import { toast } from '../../components/toast/showToast';
import { showAlert } from '../../platform/alert';
import { biometrics } from '../../platform/biometrics';
import { signOut } from '../../security/useSignOut';
import { readMoneyState } from '../../stores/readers';
import { SecureStaticEnv } from '../../stores/secureEnv';
import { stores } from '../../stores/stores';
import { storeFunds } from './loadFunds';
import { checkLastMovement, type Movement, moveInTurn, moveMoney, refetchMoney } from './moveMoney';
import { UNKNOWN, useMoneyMovement } from './useMoneyMovement';

jest.mock('../../platform/connectivity', () => ({
  isConnected: async () => true,
  onConnectivity: () => () => {},
}));
jest.mock('../../platform/alert', () => ({ showAlert: jest.fn() }));

const { session, settings, user, preference } = stores;
let isBalanceKnown: boolean;
/** As the backend returns it. Before each test the app has loaded $148.20, so the first movement seems to have worked. */
let walletBalance: number;

function signIn(userId: string) {
  session.setTokens('access', 'refresh', `${userId}-token`, 3600);
  session.setIsAuthenticated(true);
  user.setUserDetail({ userId });
}

beforeEach(async () => {
  jest.useFakeTimers({ doNotFake: ['setImmediate', 'nextTick'] });
  isBalanceKnown = true;
  walletBalance = 148.2;
  SecureStaticEnv.VGS_GRAPHQL_URL = 'https://vault.test/graphql';
  global.fetch = (async (_: string, { body }: RequestInit) => {
    if (!isBalanceKnown) throw new Error('No answer');
    const data = String(body).includes('fundsSummary')
      ? { fundsSummary: { walletBalance } }
      : { getUser: { userId: 'ann' } };
    return new Response(JSON.stringify({ data }));
  }) as typeof fetch;
  session.clear();
  for (const userId of ['ann', 'ben']) preference.setUnfinished(userId, { isMoneySent: false });
  signIn('ann');
  await refetchMoney();
  walletBalance = 128.2;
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
  ['a response', done, { kind: 'done', ...done }],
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
  ['a missing response', failure({ isUnanswered: true }), { kind: 'unknown' }],
  ['a gateway error', failure({ statusCode: 504 }), { kind: 'unknown' }],
  [
    'an earlier step that is refused',
    { kind: 'refused' as const, message: 'Card declined' },
    { kind: 'refused', message: 'Card declined' },
  ],
])('the outcome of %s', async (_, result, outcome) => {
  expect(await moveMoney({ lock: 'none', send: async () => result })).toEqual(outcome);
});

test('only one money movement runs at a time', async () => {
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

test('after an unknown outcome no money moves until the balance has been refetched', async () => {
  isBalanceKnown = false;
  const send = jest.fn(async () => failure({ statusCode: 502 }));
  const press = () => moveMoney({ lock: 'none', send });
  expect(await press()).toEqual({ kind: 'unknown' });
  expect(await press()).toEqual({ kind: 'notSent' });
  isBalanceKnown = true;
  // This press only refetches the balance. The next one sends the request, because the user has seen the balance by
  // then.
  expect(await press()).toEqual({ kind: 'notSent' });
  expect(user.fundsSummary).toEqual({ walletBalance: 128.2 });
  expect(send).toHaveBeenCalledTimes(1);
  walletBalance = 108.2;
  await press();
  expect(send).toHaveBeenCalledTimes(2);
});

test('users who return to a movement with an unknown outcome read so, even if another screen has removed the notice', async () => {
  let isFocused = false;
  let onFocus = () => {};
  const navigation = {
    isFocused: () => isFocused,
    addListener: (_: string, listener: () => void) => {
      onFocus = listener;
      return () => {};
    },
  } as unknown as ComponentProps<typeof NavigationContext.Provider>['value'];
  const wrapper = ({ children }: PropsWithChildren) =>
    createElement(NavigationContext.Provider, { value: navigation }, children);
  const { result } = renderHook(useMoneyMovement, { wrapper });
  await act(() => result.current.move({ lock: 'none', send: async () => failure({ statusCode: 504 }) }));
  expect(result.current.notice).toBe(UNKNOWN);

  renderHook(useMoneyMovement).unmount();
  expect(toast.get()).toBeUndefined();
  isFocused = true;
  act(onFocus);
  expect(toast.get()?.message).toBe(UNKNOWN);
});

const passSeconds = (seconds: number) => act(() => jest.advanceTimersByTimeAsync(seconds * 1000));
const CHANGED = 'Your balance has changed. Please check your transactions before you pay again.';

test.each([
  ['has moved the money already', 0, UNKNOWN],
  ['moves the money 15 seconds later', 15, CHANGED],
  ['never moves the money', Infinity, UNKNOWN],
])(
  'after a lost response nobody pays again while the backend may be busy: it %s',
  async (_, delay, notice) => {
    const screen = renderHook(useMoneyMovement);
    const send = jest.fn(async () => failure({ isUnanswered: true }));
    const press = () => act(async () => void screen.result.current.move({ lock: 'none', send }));
    if (delay) walletBalance = 148.2;
    await press();
    await passSeconds(1);
    if (delay) {
      expect(screen.result.current).toMatchObject({ isMoving: true, notice: UNKNOWN });
      await press();
      await passSeconds(14);
      if (delay === 15) walletBalance = 128.2;
      await passSeconds(14.9);
      expect(screen.result.current.isMoving).toBe(true);
      await passSeconds(0.1);
    }
    expect(screen.result.current).toMatchObject({ isMoving: false, notice });
    expect(user.fundsSummary).toEqual({ walletBalance });
    // The second press doesn't pay after the wait.
    expect(send).toHaveBeenCalledTimes(1);
  },
);

test('the wait begins with the request that moves the money, and a charged card doesn’t count as the payment', async () => {
  const step = new Promise<void>((resolve) => setTimeout(resolve, 60_000));
  void moveMoney({
    lock: 'none',
    async send(willMoveNow) {
      await step;
      walletBalance = 158.2;
      void refetchMoney();
      willMoveNow();
      return failure({ isUnanswered: true });
    },
  });
  await passSeconds(60);
  expect(session.moneyState).toBe('checking');
  await passSeconds(30);
  expect(session.moneyState).toBe('checked');
});

test('if the balance couldn’t be refreshed before a payment, an earlier change doesn’t count as the payment', async () => {
  await storeFunds(async () => undefined);
  void moveMoney({ lock: 'none', send: async () => failure({ isUnanswered: true }) });
  await passSeconds(1);
  expect(session.moneyState).toBe('checking');
});

test.each([
  ['10 seconds ago', 10, 20],
  ['31 seconds ago', 31, 0],
  ['in the future, because the phone’s clock was wrong', -3600, 30],
  ['by an earlier version of the app, which didn’t save the time', undefined, 0],
])(
  'after a restart the wait takes its remaining time. The payment was sent %s',
  async (_, secondsAgo, wait) => {
    const sentAt = secondsAgo === undefined ? undefined : Date.now() - secondsAgo * 1000;
    preference.setUnfinished('ann', { isMoneySent: true, sentAt });
    void checkLastMovement();
    await passSeconds(wait && wait - 0.1);
    expect(session.moneyState).toBe(wait ? 'checking' : 'checked');
    await passSeconds(0.1);
    expect(session.moneyState).toBe('checked');
  },
);

test('the wait ends when the user returns after it, even if they had left the app before it began', async () => {
  const listen = jest.spyOn(AppState, 'addEventListener');
  preference.setUnfinished('ann', { isMoneySent: true, sentAt: Date.now() });
  void checkLastMovement();
  await passSeconds(1);
  const report = listen.mock.lastCall![1] as (state: string) => void;
  for (const [seconds, state] of [
    [5, 'checking'],
    [30, 'checked'],
  ] as const) {
    jest.setSystemTime(Date.now() + seconds * 1000);
    report('active');
    await passSeconds(0);
    expect(session.moneyState).toBe(state);
  }
});

test('a notice that appears while the user is in another app is kept until they return', async () => {
  const { currentState } = AppState;
  AppState.currentState = 'background';
  const listen = jest.spyOn(AppState, 'addEventListener');
  preference.setUnfinished('ann', { isMoneySent: true });
  renderHook(useMoneyMovement);
  await act(() => checkLastMovement());
  expect(session.moneyState).toBe('checked');
  expect(preference.unfinishedOf('ann').isMoneySent).toBe(true);
  AppState.currentState = currentState;
  listen.mock.lastCall![1]('active');
  expect(preference.unfinishedOf('ann').isMoneySent).toBeUndefined();
});

test('a user who dismisses the lock can cancel or try again', async () => {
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

  // The screen for setting up a lock opens, and the movement ends.
  settings.setBiometricEnabled(false);
  expect(await moveMoney(movement)).toEqual({ kind: 'notSent' });
  expect(session.moneyState).toBeNull();
});

test('after a sign-out during the lock nothing is sent, and the next user’s movement continues', async () => {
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

test('the next user doesn’t see the outcome of the last user’s movement', async () => {
  let respond = (_: typeof done) => {};
  const send = jest.fn(
    () =>
      new Promise<typeof done>((resolve) => {
        respond = resolve;
      }),
  );
  const moving = moveMoney({ lock: 'none', send });
  await signOut();
  respond(done);
  expect(await moving).toEqual({ kind: 'notSent' });
  expect(send).toHaveBeenCalledTimes(1);
});

test.each([
  ['a refusal, because the token has expired', failure({ message: 'jwt expired' }), null],
  // Ann hasn't seen the success, and would pay again.
  ['a success', done, 'unknown'],
  ['a lost response', failure({ isUnanswered: true }), 'unknown'],
])(
  'a movement stays with its user after a sign-out, until its outcome is known: %s',
  async (_, result, end) => {
    let respond = (_: unknown) => {};
    const send = () =>
      new Promise<never>((resolve) => {
        respond = resolve as typeof respond;
      });
    const moving = moveMoney({ lock: 'none', send });
    // A new record of the same user doesn't end the movement that is running.
    signIn('ann');
    expect(readMoneyState()).toBe('moving');

    await signOut();
    signIn('ben');
    expect(readMoneyState()).toBeNull();
    await signOut();
    signIn('ann');
    expect(readMoneyState()).toBe('unknown');

    await signOut();
    respond(result);
    expect(await moving).toEqual({ kind: 'notSent' });
    signIn('ann');
    expect(readMoneyState()).toBe(end);
  },
);

test('the next user doesn’t see that the last user’s money may have moved', async () => {
  const backend = global.fetch;
  let respond = () => {};
  const balance = new Promise<void>((resolve) => {
    respond = resolve;
  });
  global.fetch = async (url, init) => {
    if (String(init?.body).includes('fundsSummary')) await balance;
    return backend(url, init);
  };
  const moving = moveMoney({ lock: 'none', send: async () => failure({ statusCode: 504 }) });
  await signOut();
  respond();
  expect(await moving).toEqual({ kind: 'notSent' });
});

test('money from other users is credited only after an unknown outcome was checked, and the notice about that outcome stays', async () => {
  const send = jest.fn(async () => done);
  isBalanceKnown = false;
  preference.setUnfinished('ann', { isMoneySent: true });
  expect(await moveInTurn(send)).toEqual({ kind: 'notSent' });
  isBalanceKnown = true;
  expect(await moveInTurn(send)).toMatchObject({ kind: 'done' });
  expect(send).toHaveBeenCalledTimes(1);
  expect(session.moneyState).toBe('checked');
  // Ann hasn't opened such a screen before she closes the app.
  session.clear();
  signIn('ann');
  expect(readMoneyState()).toBe('unknown');
});
