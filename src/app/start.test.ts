import AsyncStorage from '@react-native-async-storage/async-storage';
import { graphQLFetcher } from '../api/graphQLFetcher';
import * as theme from '../components/ui/theme';
import { config } from '../config/config';
import { loadUser } from '../domains/user/renewUser';
import { userQuery } from '../operations/user';
import { showAlert } from '../platform/alert';
import { attribution } from '../platform/attribution';
import { biometrics, NONE_ENROLLED } from '../platform/biometrics';
import { crashCollection } from '../platform/crashCollection';
import { crashReporter } from '../platform/crashReporter';
import { fraudSignals } from '../platform/fraudSignals';
import { marketing } from '../platform/marketing';
import { messaging } from '../platform/messaging';
import { outsideCalls, reportCall } from '../platform/outside/outsideCalls';
import { ProductAnalyticsClient } from '../platform/productAnalytics';
import { keyValueStore } from '../platform/storage';
import { supportChat } from '../platform/supportChat';
import * as systemBars from '../platform/systemBars';
import { telematics } from '../platform/telematics';
import { tracking } from '../platform/tracking';
import * as push from '../push/push';
import { services } from '../services/services';
import { readMoneyState } from '../stores/readers';
import { SecureStaticEnv } from '../stores/secureEnv';
import { mayOpenChat, stores } from '../stores/stores';
import { mixpanel } from '../telemetry/productAnalytics';
import { start } from './start';

jest.mock('../platform/alert', () => ({ showAlert: jest.fn(async () => undefined) }));
let mockIsOnline = true;
jest.mock('../platform/connectivity', () => ({
  isConnected: async () => mockIsOnline,
  onConnectivity: () => () => undefined,
}));
jest.mock('../platform/privateStore', () => {
  const { createPrivateStore } = jest.requireActual('../platform/privateStore/createPrivateStore');
  const items = new Map<string, string>();
  const get = async (name: string) => items.get(name) ?? null;
  const set = async (name: string, text: string) => void items.set(name, text);
  return { privateStore: createPrivateStore({ get, set }, 'environment-token') };
});

const keys = {
  VGS_HOSTNAME: 'vault.test',
  VGS_GRAPHQL_URL: 'https://vault.test/graphql',
  MIXPANEL_ID: 'm',
  APPSFLYER_DEV_KEY: 'a',
  ITERABLE_API_KEY: 'i',
  SARDINE_CLIENT_ID: 's',
  FRESHCHAT_ID: 'f',
  FRESHCHAT_KEY: 'k',
  SOCURE_SDK_KEY: 'o',
  ZENDRIVE_SDK_KEY: 'z',
};
const ann = {
  userId: 'ann',
  firstName: 'Ann',
  email: 'ann@kivo.test',
  varnHandle: 'ann',
  checkingAccountsLinked: 1,
  featuresExplored: { zendrive: true },
};

/** The backend's responses by operation name. A test can replace them with a failure or a request that never ends. */
let backend: Record<string, () => unknown>;
const refuse = () => Promise.reject(new Error('Refused'));
const neverRespond = () => new Promise<never>(() => undefined);

global.fetch = (async (url: string, init?: RequestInit) => {
  const name = init?.body ? JSON.parse(String(init.body)).operationName : url.split('/').at(-1);
  reportCall('backend', name);
  const data = await backend[name]?.();
  return new Response(typeof data === 'string' ? data : JSON.stringify(data ?? {}));
}) as typeof fetch;

const spies: jest.SpyInstance[] = [];
function replaced<T extends object>(owner: T, method: keyof T & string, work: (...args: never[]) => unknown) {
  const spy = jest
    .spyOn(owner as Record<string, (...args: never[]) => unknown>, method)
    .mockImplementation(work);
  spies.unshift(spy);
  return spy;
}

/** Runs `start` to its end, however long it waits for its steps. */
async function started() {
  const outcome = start();
  let isOver = false;
  outcome.finally(() => {
    isOver = true;
  });
  for (let second = 0; second < 200 && !isOver; second++) await jest.advanceTimersByTimeAsync(1000);
  expect(isOver).toBe(true);
  return outcome;
}

let launches = 0;
beforeEach(async () => {
  // Each start is an hour later than the last one.
  launches += 1;
  jest.useFakeTimers({ now: Date.now() + launches * 3_600_000 });
  mockIsOnline = true;
  replaced(tracking, 'request', async () => 'granted');
  replaced(biometrics, 'check', async () => ({ available: true, biometryType: 'FaceID' }));
  backend = {
    getKivoMobileEnv: () => ({ data: { getKivoMobileEnv: keys } }),
    getMetaInfoV2: () => ({ fetchedAt: '2026-03-05' }),
    ip: () => '203.0.113.7',
    getUser: () => ({ data: { getUser: ann } }),
    getKivodriverStatus: () => ({ data: { getKivodriverStatus: { driverId: 'd1', metrics: {} } } }),
  };
  await AsyncStorage.clear();
  const { session, settings, user, global } = stores;
  session.clear();
  user.clear();
  settings.clear();
  settings.setBiometricEnabled(false);
  settings.setIsPushTokenLeft(false);
  settings.setLastUserId(null);
  stores.preference.setChatUserId(null);
  global.clear();
  session.setTokens('access', 'refresh', 'ann-token', 3600);
  session.setIsAuthenticated(true);
  outsideCalls.length = 0;
});
afterEach(async () => {
  // Waits until the user record may be requested again, and until open requests have timed out after 30 s.
  await jest.advanceTimersByTimeAsync(31_000);
  for (const spy of spies.splice(0)) spy.mockRestore();
  jest.useRealTimers();
});

test('the external services start in the right order', async () => {
  stores.user.setUserDetail(ann);
  marketing.trackPushOpen({ campaignId: 'c', templateId: 't', messageId: 'm' }, true, {});
  outsideCalls.length = 0;
  expect(await started()).toEqual({ initialRoute: {}, appRestartRequired: false });

  const calls = outsideCalls.map(({ service, call, details }) => {
    const { event } = (details[0] ?? {}) as { event?: string };
    return event ?? `${service} ${call}`;
  });
  // These run in the background, consist of many small calls, or are requests that may be sent early.
  const unordered =
    /^backend (getMetaInfoV2|getUser|ip)$|^attribution logEvent|^crashReporter addBreadcrumb|^productAnalytics set|setAttribute$|Sardine/;
  expect(calls.filter((call) => call === 'attribution logEvent')).toHaveLength(2);
  expect(calls.filter((call) => !unordered.test(call))).toEqual([
    'backend getKivoMobileEnv',
    'attribution init',
    'productAnalytics init',
    'attribution setCustomerUserId',
    'crashCollection enable',
    'marketing initialize',
    'crashReporter start',
    'attribution init',
    'fraudSignals setup',
    'attribution setCustomerUserId',
    'productAnalytics identify',
    'crashCollection setUserId',
    'crashReporter setUser',
    'supportChat init',
    '(KA) Socure Sdk Initialized',
    'marketing trackPushOpen',
    'backend getKivodriverStatus',
    'telematics setup',
    '(KA) Zendrive Drive from HOMEPAGE',
    '(KA) Kivo Drive Trip Analyzed',
    'marketing trackEvent',
  ]);
  expect(stores.global.iterableCampaignId).toBe('c');
});

test('builds without the SDKs for risk signals don’t report that these are ready', async () => {
  Object.assign(config, { isTestBuild: false });
  await started();
  Object.assign(config, { isTestBuild: true });
  const events = outsideCalls.map(({ details }) => (details[0] as { event?: string } | undefined)?.event);
  expect(events).toContain('(KA) Zendrive Drive from HOMEPAGE');
  expect(events.filter((event) => /Sardine|Socure/.test(event ?? ''))).toEqual([]);
});

type Replace = (work: () => unknown) => void;
const on =
  <T extends object>(owner: T, method: keyof T & string): Replace =>
  (work) =>
    void replaced(owner, method, work);
const at =
  (call: string): Replace =>
  (work) => {
    backend[call] = work;
  };

const steps: [string, Replace][] = [
  ['the typefaces', on(theme, 'configureDesignSystem')],
  ['the sensor', on(biometrics, 'check')],
  ['the keys of the services', at('getKivoMobileEnv')],
  ['attribution', on(attribution, 'init')],
  ['product analytics', on(ProductAnalyticsClient.prototype, 'init')],
  ['crash collection', on(crashCollection, 'enable')],
  ['marketing', on(marketing, 'initialize')],
  ['the texts', on(services.t, 'init')],
  ['the navigation bar', on(systemBars, 'changeSystemButtonColor')],
  ['the crash reporter', on(crashReporter, 'start')],
  ['fraud signals', on(fraudSignals, 'setup')],
  ['the public address', at('ip')],
  ['meta information', at('getMetaInfoV2')],
  ['the support chat', on(supportChat, 'initFreshChat')],
  ['the push service', on(push, 'setPushNotificationHandlers')],
  ['the last opened push', on(marketing, 'getAttributionInfo')],
  ['the user record', at('getUser')],
  ['the drive status', at('getKivodriverStatus')],
  ['telematics', on(telematics, 'setup')],
];

test.each(steps)(
  'the first screen appears without %s, whether that fails or never responds',
  async (_, replace) => {
    stores.user.setUserDetail(ann);
    for (const outcome of [refuse, neverRespond]) {
      const work = jest.fn(outcome);
      replace(work);
      expect((await started()).initialRoute).toEqual({});
      expect(work).toHaveBeenCalled();
      expect(stores.session.isAuthenticated).toBe(true);
      await jest.advanceTimersByTimeAsync(4000);
    }
  },
);

test('several requests without a response delay the start only once', async () => {
  await started();
  await jest.advanceTimersByTimeAsync(4000);
  backend.getMetaInfoV2 = neverRespond;
  backend.getUser = neverRespond;
  const launched = Date.now();
  expect(await started()).toEqual({ initialRoute: {}, appRestartRequired: true });
  expect(Date.now() - launched).toBeLessThan(10_000);
});

test('steps that the first screen doesn’t need continue after the start', async () => {
  stores.user.setUserDetail(ann);
  let respond = (_: unknown) => {};
  const status = new Promise((resolve) => {
    respond = resolve;
  });
  backend.ip = neverRespond;
  backend.getKivodriverStatus = () => status;
  const launched = Date.now();
  await started();
  expect(Date.now() - launched).toBeLessThan(5000);
  const setup = replaced(telematics, 'setup', async () => undefined);
  respond({ data: { getKivodriverStatus: { driverId: 'd1' } } });
  await jest.advanceTimersByTimeAsync(100);
  expect(setup).toHaveBeenCalledWith({ driverId: 'd1', sdkKey: 'z' });
});

test('if start-up can’t load the user record, Home requests it again at once', async () => {
  stores.user.setUserDetail({ ...ann, firstName: 'Anna' });
  const respond = backend.getUser!;
  backend.getUser = refuse;
  await started();
  backend.getUser = respond;
  const loading = loadUser();
  await jest.advanceTimersByTimeAsync(100);
  expect(await loading).toBe(true);
  expect(stores.user.detail?.firstName).toBe('Ann');
});

test('the keys of the services are loaded once; a damaged cache is replaced', async () => {
  const fetched = jest.fn(backend.getKivoMobileEnv);
  backend.getKivoMobileEnv = fetched;
  await started();
  SecureStaticEnv.VGS_GRAPHQL_URL = undefined;
  mockIsOnline = false;
  expect(await started()).toMatchObject({ appRestartRequired: true });
  expect(SecureStaticEnv.VGS_GRAPHQL_URL).toBe(keys.VGS_GRAPHQL_URL);
  expect(fetched).toHaveBeenCalledTimes(1);

  mockIsOnline = true;
  await AsyncStorage.setItem('kivo-storage-secure/envString', 'damaged');
  await started();
  await started();
  expect(fetched).toHaveBeenCalledTimes(2);
});

test.each([
  ['fails', refuse],
  ['never ends', neverRespond],
])(
  'if loading the keys %s at the start, the first request that needs them loads them again',
  async (_, outcome) => {
    const respond = backend.getKivoMobileEnv;
    backend.getKivoMobileEnv = outcome;
    stores.secureEnv.envs = null;
    SecureStaticEnv.VGS_GRAPHQL_URL = undefined;
    stores.session.clear();
    await started();
    // Requests without a response time out after a while.
    await jest.advanceTimersByTimeAsync(31_000);
    backend.getKivoMobileEnv = respond!;
    outsideCalls.length = 0;
    const call = graphQLFetcher(userQuery, { isVGS: true });
    await jest.advanceTimersByTimeAsync(100);
    expect(await call).toEqual({ data: { getUser: ann } });
    expect(outsideCalls.map(({ service }) => service)).toEqual(
      expect.arrayContaining(['productAnalytics', 'marketing', 'fraudSignals', 'supportChat']),
    );
  },
);

describe('the first screen', () => {
  const { session, settings } = stores;
  const setPin = () => {
    settings.setKivoPIN('1234');
    settings.setKivoPINEnabled(true);
  };
  const answerWith = (record: object) => {
    backend.getUser = () => ({ data: { getUser: { ...ann, ...record } } });
  };

  test.each<[string, object, object]>([
    ['no tag', { varnHandle: null }, { name: 'Loose', screen: 'Username' }],
    ['no bank account', { checkingAccountsLinked: 0 }, { name: 'Loose', screen: 'KycSuccess' }],
    ['an unknown number of accounts', { checkingAccountsLinked: null }, {}],
  ])('%s', async (_, record, route) => {
    session.setIsNoCheckingAccountsWithULSNot3(true);
    answerWith(record);
    expect((await started()).initialRoute).toEqual(route);
  });

  test('the PIN screen comes first', async () => {
    setPin();
    answerWith({ varnHandle: '' });
    replaced(biometrics, 'check', async () => ({ available: false, error: NONE_ENROLLED }));
    settings.setBiometricEnabled(true);
    expect((await started()).initialRoute).toEqual({
      name: 'Loose',
      screen: 'EnterPIN',
      params: { next: 'Username' },
    });
    expect(settings.biometricEnabled).toBe(false);
  });

  test('without a session there is no PIN screen, and links don’t wait for one', async () => {
    setPin();
    session.clear();
    expect((await started()).initialRoute).toEqual({});
    expect(session.kivoPINRequired).toBe(false);
    expect(outsideCalls.some(({ details }) => details[0] === 'getUser')).toBe(false);
  });
});

test('if the app was closed during a sign-out, the next start ends the recording of drives', async () => {
  const teardown = replaced(telematics, 'teardown', async () => undefined);
  stores.session.clear();
  await started();
  // After a session that has only expired, recording continues.
  expect(teardown).not.toHaveBeenCalled();
  stores.settings.setIsDriverLeft(true);
  await started();
  expect(teardown).toHaveBeenCalledTimes(1);
  expect(stores.settings.isDriverLeft).toBe(false);
});

test('if the app was closed during a sign-out, analytics forgets the user at the next start', async () => {
  stores.user.setUserDetail(ann);
  stores.session.setIsSignoutInProgress(true);
  mixpanel.client = undefined;
  await started();
  await started();
  const calls = outsideCalls.filter(
    ({ service, call }) => service === 'productAnalytics' && call !== 'event',
  );
  expect(calls.map(({ call }) => call)).toEqual(['reset', 'init', 'init']);
  // Right after a reset, product analytics may still return the earlier user's id.
  const customers = outsideCalls.filter(({ call }) => call === 'setCustomerUserId');
  expect(customers.map(({ details }) => details[0])).toEqual(['', expect.stringMatching(/./)]);
});

test('somebody who waits for their identity check still gets the message about it after a restart', async () => {
  const deleteToken = replaced(messaging, 'deleteToken', async () => undefined);
  stores.session.setIsAuthenticated(false);
  stores.user.setUserDetail({ ...ann, kycCheck: 'pending' });
  await started();
  expect(stores.session.idToken).toBeNull();
  expect(deleteToken).not.toHaveBeenCalled();
  // The next user must not get it.
  stores.user.setUserDetail({ userId: 'ben' });
  expect(stores.settings.isPushTokenLeft).toBe(true);
});

describe('signing in with biometrics', () => {
  const { session, settings } = stores;
  const login = (userDetail: object) => () => ({
    data: {
      autoLoginWithDevice: {
        loginResponse: {
          AuthenticationResult: { AccessToken: 'a', RefreshToken: 'r', IdToken: 'fresh', ExpiresIn: 3600 },
        },
        userDetail,
      },
    },
  });
  beforeEach(() => settings.setBiometricEnabled(true));

  const review = { isReviewDob: true, isKycByPassedCase: true };
  test.each<[string, object, string?, object?]>([
    ['in good standing', { userLoanStatus: 3 }],
    ['blocked, yet qualified', { userLoanStatus: 0, kycCheck: 'qualified' }],
    ['blocked', { userLoanStatus: 0, kycCheck: 'blocked' }, 'Feedbacks', { screen: 'Sorry' }],
    ['deactivated', { userLoanStatus: 0, userAccountStatus: 'deactivated' }, 'RestoreAccount'],
    ['being checked', { kycCheck: 'pending' }, 'Feedbacks', { screen: 'KYCVerificationPending' }],
    [
      'on the wait-list',
      { isKycCompleted: false, userLoanStatus: 9, checkingAccountsPreLinked: 1 },
      'WaitListFirstStepKivo',
    ],
    ['only waiting for the cash advance', { userLoanStatus: 9, checkingAccountsPreLinked: 1 }],
    ['not identified yet', { isKycCompleted: false, userLoanStatus: 5 }, 'DateOfBirth', review],
  ])('a user who is %s sees the right first screen', async (_, fields, ...[page, params]) => {
    replaced(biometrics, 'prompt', async () => true);
    backend.autoLoginWithDevice = login({ isKycCompleted: true, ...fields });
    const { initialRoute } = await started();
    expect(session.idToken).toBe('fresh');
    expect(session.isAuthenticated).toBe(!page);
    expect([initialRoute.screen, initialRoute.params]).toEqual([page, params]);
    // The next start then opens the landing screen, where any user can sign in with a code.
    expect(settings.biometricEnabled).toBe(!page);
  });

  test.each([
    ['passes', true, ''],
    ['passes, but the first record gets lost', true, 'record 1'],
    ['passes, but its result gets lost', true, 'result'],
    ['passes, but no response ever comes', true, 'response'],
    ['passes, but the new record gets lost', true, 'record 2'],
    ['fails', false, ''],
  ])(
    'an identity check that waits for the check of this phone continues; the phone %s',
    async (_, success, lost) => {
      replaced(biometrics, 'prompt', async () => true);
      const fay = { ...ann, isKycCompleted: true, kycCheck: 'pending', sardineStatus: 'pending' };
      let getUser: object = fay;
      let requests = 0;
      backend.autoLoginWithDevice = login(fay);
      backend.getUser = () => {
        requests += 1;
        return lost === `record ${requests}` ? refuse() : { data: { getUser } };
      };
      // The mutation that checks the phone has no operation name.
      backend.undefined = () => {
        if (success) getUser = { ...fay, kycCheck: 'qualified', sardineStatus: 'passed' };
        if (lost === 'response') return neverRespond();
        return lost === 'result' ? refuse() : { data: { deviceCheck: { success } } };
      };
      const { initialRoute } = await started();
      expect(initialRoute.params).toEqual(success ? undefined : { screen: 'KYCVerificationPending' });
      expect(session.isAuthenticated).toBe(success);
      expect(settings.biometricEnabled).toBe(success);
    },
  );

  test('after a dismissed prompt or a missing response an alert explains the problem, and the prompt opens again', async () => {
    const alert = jest.mocked(showAlert).mockClear();
    const prompt = replaced(biometrics, 'prompt', async () => true);
    prompt.mockImplementationOnce(async () => false);
    const respond = jest.fn<unknown, []>(login({ isKycCompleted: true, userLoanStatus: 3 }));
    respond.mockImplementationOnce(neverRespond);
    backend.autoLoginWithDevice = respond;
    await started();
    expect(prompt).toHaveBeenCalledTimes(3);
    expect(alert.mock.calls).toEqual([
      ['Authenticate', expect.stringContaining('unlock the device to continue'), 'Unlock'],
      ['Authenticate', expect.stringContaining('check your internet connection'), 'Unlock'],
    ]);
    expect(session.isAuthenticated).toBe(true);
  });

  test('a payment without a known outcome is found even if the user’s record doesn’t load', async () => {
    replaced(biometrics, 'prompt', async () => true);
    stores.preference.setUnfinished('ann', { isMoneySent: true });
    backend.autoLoginWithDevice = login({ userId: 'ann', isKycCompleted: true, userLoanStatus: 3 });
    backend.getUser = refuse;
    await started();
    expect(stores.user.detail?.userId).toBeUndefined();
    expect(readMoneyState()).toBe('unknown');
  });

  test('a backend that never registers the phone does not delay the start', async () => {
    replaced(biometrics, 'prompt', async () => true);
    backend.autoLoginWithDevice = login({ isKycCompleted: true, userLoanStatus: 3 });
    backend.userLogin = neverRespond;
    const launched = Date.now();
    await started();
    expect(session.isAuthenticated).toBe(true);
    expect(Date.now() - launched).toBeLessThan(6000);
  });

  test.each([
    ['that the backend no longer knows', () => ({ errors: [{ message: 'Unknown device' }] }), true],
    ['that is still registered for an earlier user', login({ userId: 'ben', isKycCompleted: true }), false],
  ])('a phone %s starts signed out', async (_, response, isLockKept) => {
    replaced(biometrics, 'prompt', async () => true);
    const deleteToken = replaced(messaging, 'deleteToken', async () => undefined);
    stores.user.setUserDetail(ann);
    backend.autoLoginWithDevice = response;
    expect((await started()).initialRoute).toEqual({});
    expect(settings.biometricEnabled).toBe(isLockKept);
    // The user has just unlocked the app, so the landing screen has to say why they are signed out.
    expect(session.hasSessionEnded).toBe(true);
    session.setHasSessionEnded(false);
    // The next user must not get Ann's messages.
    expect(deleteToken).toHaveBeenCalledTimes(1);
    // Nobody else must read what Ann wrote to the support team, or see its answer in a message of the SDK.
    expect(mayOpenChat()).toBe(false);
    expect(outsideCalls.map(({ service }) => service)).not.toContain('supportChat');
    // Nor does their sign-up count as Ann's. Product analytics still knows her id, so it must forget her before it starts.
    const identities = outsideCalls.filter(
      ({ service, call }) =>
        /^(identify|reset|setUser(Id)?)$/.test(call) || (service === 'productAnalytics' && call === 'init'),
    );
    expect(identities.map(({ service, call }) => `${service}.${call}`)).toEqual([
      'crashReporter.setUser',
      'crashCollection.setUserId',
      'productAnalytics.reset',
      'productAnalytics.init',
    ]);
    // Otherwise a link could use the old tokens before the landing screen is shown.
    expect(session).toMatchObject({ isAuthenticated: false, idToken: null });
    session.setIsAuthenticated(true);
    stores.user.setUserDetail(ann);
    expect(outsideCalls.filter(({ service }) => service === 'supportChat')).toMatchObject([{ call: 'init' }]);
  });
});

// Has to be the last test, because it leaves the storage blocked.
test('if the storage never responds, the app starts signed out', async () => {
  replaced(keyValueStore, 'get', neverRespond);
  // Left from a sign-out during which the app was closed. While it is set, nobody can sign out.
  stores.session.setIsSignoutInProgress(true);
  expect((await started()).initialRoute).toEqual({});
  expect(stores.session).toMatchObject({ isAuthenticated: false, isSignoutInProgress: false });
});
