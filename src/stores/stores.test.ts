import AsyncStorage from '@react-native-async-storage/async-storage';
import { restartApp } from '../platform/restart';
import type { Stores } from './stores';

const mockResetChat = jest.fn();
jest.mock('../platform/supportChat', () => ({ supportChat: { resetUser: () => mockResetChat() } }));
jest.mock('../platform/restart', () => ({ restartApp: jest.fn() }));

/** Loads the stores as a new start of the app does, with the entries that are saved on the phone. */
async function launch(signal?: AbortSignal): Promise<Stores> {
  let launched: Promise<Stores> | undefined;
  jest.isolateModules(() => {
    const { stores, hydrateStores } = require('./stores') as typeof import('./stores');
    launched = hydrateStores(signal).then(() => stores);
  });
  return launched!;
}

const flush = () => new Promise((resolve) => setTimeout(resolve, 20));

async function savedEntries(): Promise<Record<string, string>> {
  const names = await AsyncStorage.getAllKeys();
  return Object.fromEntries((await AsyncStorage.multiGet(names)).map(([name, text]) => [name, text ?? '']));
}

beforeEach(() => AsyncStorage.clear());

async function signInAnn() {
  const { session, settings, user, global, meta } = await launch();
  session.setEmail('ann@example.com');
  session.setTokens('access-token', 'refresh-token', 'id-token', 3600);
  session.setIsAuthenticated(true);
  session.setKivoPINRequired(true);
  settings.setKivoPIN('4711');
  settings.setKivoPINEnabled(true);
  user.setUserDetail({
    firstName: 'Ann',
    lastName: 'Lee',
    dob: '1990-04-01',
    ssn: '512-34-6789',
    idDoc: { type: 'ssn', value: '512346789' },
    identityDocuments: [{ passport: 'X12346789' }],
  });
  meta.set({ fetchedAt: 'now' }, true);
  global.addPaymentLink('7');
  global.setDeepLink('kivo://settings');
  await flush();
}

test('a start restores the saved fields and no others', async () => {
  await signInAnn();
  const { session, settings, user, global, meta } = await launch();

  expect(session).toMatchObject({
    email: 'ann@example.com',
    idToken: 'id-token',
    isAuthenticated: true,
    kivoPINRequired: false,
  });
  expect(session.accessTokenExpiry).toBeInstanceOf(Date);
  expect(meta.lastUpdated).toBeInstanceOf(Date);
  expect(meta.isForcedUpdate).toBeUndefined();
  expect(settings.kivoPIN).toBe('4711');
  expect(user.getFullName()).toBe('Ann Lee');
  expect(user.dateOfBirth).toBe('1990-04-01');
  expect(global.paymentLinks).toMatchObject([{ nid: '7' }]);
  expect(global.deepLink).toBeUndefined();
  // The record keeps that there is a document, but not its number.
  expect(user.detail?.idDoc).toBeTruthy();
  expect(JSON.stringify(user.detail)).not.toContain('6789');
});

test('each store is saved as one encrypted entry', async () => {
  await signInAnn();
  const records = await savedEntries();
  expect(Object.keys(records).sort()).toEqual(
    ['Global', 'KivoMeta', 'Session', 'Settings', 'user'].map((key) => `kivo-storage/${key}`),
  );
  for (const text of Object.values(records)) expect(text).toMatch(/^[0-9a-f]+$/);
});

test('after the signal is aborted nothing is restored, but it stays saved for the next start', async () => {
  await signInAnn();
  expect((await launch(AbortSignal.abort())).session.isAuthenticated).toBe(false);
  expect((await launch()).session.isAuthenticated).toBe(true);
});

test('a damaged entry counts as missing; damaged settings also remove the session', async () => {
  await signInAnn();
  await AsyncStorage.setItem('kivo-storage/user', 'beef');
  let launched = await launch();
  expect(launched.user.detail).toBeNull();
  expect(launched.session.isAuthenticated).toBe(true);

  await AsyncStorage.setItem('kivo-storage/Settings', 'beef');
  launched = await launch();
  expect(launched.session).toMatchObject({ isAuthenticated: false, idToken: null });
  // The settings are valid again now, but the session must not return without its lock.
  launched.settings.setBiometricEnabled(true);
  await flush();
  expect((await launch()).session.isAuthenticated).toBe(false);
});

test('the entry of one store can’t be decrypted as another’s', async () => {
  await signInAnn();
  const records = await savedEntries();
  await AsyncStorage.setItem('kivo-storage/Settings', records['kivo-storage/Session']!);
  expect((await launch()).session.isAuthenticated).toBe(false);
});

afterEach(() => jest.useRealTimers());

test('a PIN that is chosen while the storage is full is saved later; until then a start needs a new sign-in', async () => {
  const { session, settings } = await launch();
  session.setTokens('access-token', 'refresh-token', 'id-token', 3600);
  session.setIsAuthenticated(true);
  settings.setTouchSensorAvailable(true);
  await flush();
  jest.useFakeTimers();
  const setItem = jest.mocked(AsyncStorage.setItem);
  const write = setItem.getMockImplementation()!;
  setItem.mockImplementation(async (name, text) => {
    const previous = await AsyncStorage.getItem(name);
    if (text.length > (previous ?? '').length) throw new Error('The storage is full');
    await write(name, text);
  });
  settings.setKivoPIN('4711');
  settings.setKivoPINEnabled(true);
  await jest.advanceTimersByTimeAsync(25_000);
  const entries = await savedEntries();
  expect((await launch()).session.isAuthenticated).toBe(false);

  await AsyncStorage.multiSet(Object.entries(entries));
  setItem.mockImplementation(write);
  await jest.advanceTimersByTimeAsync(10_000);
  const next = await launch();
  expect(next.session.isAuthenticated).toBe(true);
  expect(next.settings).toMatchObject({ kivoPIN: '4711', kivoPINEnabled: true });
});

test('other settings that can’t be saved don’t end the session', async () => {
  await signInAnn();
  const { settings } = await launch();
  jest.useFakeTimers();
  jest.mocked(AsyncStorage.setItem).mockRejectedValueOnce(new Error('The storage is full'));
  settings.setNotificationPermissionGranted(true);
  await jest.advanceTimersByTimeAsync(20);
  const next = await launch();
  expect(next.session.isAuthenticated).toBe(true);
  expect(next.settings.kivoPIN).toBe('4711');
});

test.each([
  ['are saved', false],
  ['can’t be saved', true],
])('a second `hydrate` keeps later changes that %s', async (_, isFull) => {
  const { settings } = await launch();
  settings.setKivoPIN('4711');
  await flush();
  jest.useFakeTimers();
  const setItem = jest.mocked(AsyncStorage.setItem);
  const write = setItem.getMockImplementation()!;
  if (isFull) setItem.mockRejectedValue(new Error('The storage is full'));
  settings.setKivoPIN('8052');
  await settings.hydrate();
  setItem.mockImplementation(write);
  expect(settings.kivoPIN).toBe('8052');
});

test('a new language is saved before the app restarts', async () => {
  const { ui } = await launch();
  const steps: string[] = [];
  jest.spyOn(AsyncStorage, 'setItem').mockImplementationOnce(async () => {
    await flush();
    steps.push('kept');
  });
  jest.mocked(restartApp).mockImplementation(async () => void steps.push('restarted'));
  ui.setLanguage('Hindi');
  await flush();
  await flush();

  expect(ui).toMatchObject({ isSystemLanguage: false, language: 'hi' });
  expect(steps).toEqual(['kept', 'restarted']);
});

test('a sign-out clears personal fields and keeps the others', async () => {
  const { session, settings, global, user } = await launch();
  session.setTokenizedPhoneNumber('tok_phone');
  session.setSelectedSubscription('plus', '2.47');
  session.setIsVarnHandleSet(true);
  settings.setBiometricEnabled(true);
  settings.setKivoPIN('4711');
  global.setFlow('brella');
  global.setDeepLink('kivo://settings');
  user.setFundsSummary({ walletBalance: 5 });
  for (const store of [session, settings, global, user]) store.clear();

  expect(session).toMatchObject({
    tokenizedPhoneNumber: 'tok_phone',
    selectedSubscription: null,
    isVarnHandleSet: false,
  });
  expect(settings).toMatchObject({ biometricEnabled: true, kivoPIN: '' });
  expect(global).toMatchObject({
    flow: null,
    deepLink: 'kivo://settings',
    depositoryAccountsInDebitCard: null,
  });
  expect(user.fundsSummary).toBeNull();
});

test('token expiry, merged user records, forced updates', async () => {
  const { session, user, meta } = await launch();

  session.setTokens('a', 'r', 'i', 3600);
  const expiry = session.accessTokenExpiry!;
  expect(Math.round((expiry.getTime() - Date.now()) / 1000)).toBe(3480);
  session.setTokens('a2', 'r2', 'i2');
  expect(session.accessTokenExpiry).toBe(expiry);
  session.setCognitoSession('challenge');
  session.setIsAuthenticated(false);
  expect(session.cognitoSession).toBeNull();

  user.setSubscription('plus', 2.47);
  expect(user.detail).toBeNull();
  user.setUserDetail();
  expect(user.detail).toEqual({});
  user.setUserDetail({
    email: 'a@b.co',
    address1: '1 Main St',
    address2: '',
    city: 'Austin',
    zipCode: '78701',
  });
  user.setUserDetail({ email: null });
  expect(user.detail?.email).toBeNull();
  expect(user.getFullAddress()).toBe('1 Main St, Austin, 78701');
  user.setSubscription('plus', 2.47);
  expect(user.detail).toMatchObject({ subscriptionPlan: 'plus', subscriptionFees: '2.47' });
  user.setDateOfBirth(new Date(1990, 3, 1));
  expect(user.dateOfBirth).toBe('1990-04-01');
  session.setDobMismatchPrefillError(true, '1990-04-01T00:00:00.000Z');
  expect(session.mismatchedDob).toBe('1990-04-01');
  user.setFundsSummary({ walletBalance: 5 });
  user.setFundsSummary();
  expect(user.fundsSummary).toEqual({ walletBalance: 5 });

  meta.set({ fetchedAt: 'first' }, true);
  meta.set({ fetchedAt: 'second' }, false);
  expect(meta).toMatchObject({ isForcedUpdate: true, data: { fetchedAt: 'second' } });
});

test('a link or campaign stays for its own user; without one it belongs to the next who signs in', async () => {
  const { session, user, global } = await launch();
  const signOut = () => {
    session.clear();
    user.clear();
  };
  const signIn = (userId: string) => {
    signOut();
    user.setUserDetail({ userId, city: userId === 'ann' ? 'Austin' : undefined });
    session.setIsAuthenticated(true);
    return [global.iterableCampaignId, ...global.ownPaymentLinks().map(({ nid }) => nid)];
  };
  const open = (name: string) => {
    global.setIterableCampaignId(name);
    global.addPaymentLink(name);
  };
  open('free');
  expect(signIn('ann')).toEqual(['free', 'free']);
  expect(signIn('ann')).toEqual(['free', 'free']);
  expect(signIn('ben')).toEqual([null]);
  open('for ben');
  signOut();
  // Opened while nobody is signed in.
  global.addPaymentLink('on the landing');
  expect(signIn('ann')).toEqual([null, 'on the landing']);

  // A sign-up has a user id as soon as the birth date was entered. The person may then remember an older account.
  signOut();
  global.addPaymentLink('before a sign-up');
  user.setUserDetail({ userId: 'new' });
  expect(signIn('ann')).toEqual([null, 'before a sign-up']);

  // `userId` can change without a sign-out.
  global.setTaxFlow('OTHER');
  user.setUserDetail({ userId: 'ben' });
  expect(user.detail).toEqual({ userId: 'ben' });
  expect(global.taxFlow).toBe('CLASSIC');
});

test('a conversation with the support team waits for its user until somebody else has signed in', async () => {
  const module = jest.requireActual<typeof import('./stores')>('./stores');
  const { session, user, preference } = module.stores;
  const signIn = (userId: string) => {
    session.setIsAuthenticated(true);
    user.setUserDetail({ userId });
  };
  const expire = () => {
    module.clearUserData();
    session.clear();
  };
  const expectChat = async (isOpen: boolean, resets: number) => {
    await flush();
    expect(module.mayOpenChat()).toBe(isOpen);
    expect(mockResetChat).toHaveBeenCalledTimes(resets);
  };
  mockResetChat.mockClear();
  // A sign-up already has a token and an id, but can still be given up for an older account.
  session.setTokens('access', 'refresh', 'kim-token', 3600);
  user.setUserDetail({ userId: 'kim' });
  expire();
  await expectChat(true, 0);
  signIn('ann');
  session.setKivoPINRequired(true);
  await expectChat(false, 0);
  session.setKivoPINRequired(false);
  await expectChat(true, 0);
  expire();
  expect(preference.chatUserId).toBe('ann');
  await expectChat(false, 0);
  signIn('ann');
  await expectChat(true, 0);
  expire();
  signIn('ben');
  await expectChat(true, 1);
  module.endChat();
  expire();
  await expectChat(true, 2);
});
