import { config } from '../../config/config';

jest.mock('expo-application', () => ({
  applicationId: 'app.kivo',
  getIosPushNotificationServiceEnvironmentAsync: async () => 'production',
}));
let mockSystem = 'ios';
jest.mock('expo-notifications', () => ({
  getDevicePushTokenAsync: async () => ({ type: mockSystem, data: 'push-token' }),
}));

const NOW = 1_700_000_000;

beforeEach(() => {
  jest.replaceProperty(config, 'isTestBuild', false);
  jest.spyOn(Date, 'now').mockReturnValue(NOW * 1000);
});

const start = async () => {
  const { marketing } = await import('.');
  const authHandler = () => Promise.reject();
  const settings = { allowedProtocols: [], expiringAuthTokenRefreshPeriod: 250, autoPushRegistration: true };
  return { marketing, initialize: () => marketing.initialize('key', { ...settings, authHandler }) };
};

test('the service hears of a user from their sign-in to their sign-out, and of each opened push once', async () => {
  const fetch = jest.spyOn(globalThis, 'fetch').mockImplementation(async () => new Response('{}'));
  const { marketing, initialize } = await start();
  const settled = () => new Promise((resolve) => setTimeout(resolve, 50));
  const requests = async () => {
    await settled();
    return fetch.mock.calls.splice(0).map(([url, init]) => {
      const { userId, createdAt, ...body } = JSON.parse(String(init?.body));
      expect([userId, createdAt]).toEqual(['ann', NOW]);
      expect(init?.headers).toMatchObject({ 'Api-Key': 'key', Authorization: 'Bearer jwt' });
      return [String(url).replace('https://api.iterable.com/api/', ''), body];
    });
  };
  const push = { campaignId: '12', templateId: '34', messageId: 'm1' };

  marketing.trackEvent('OpenedHome', { cards: 2, missing: undefined });
  marketing.setUserId('ann', 'jwt');
  for (const isSecond of [false, true]) marketing.trackPushOpen(push, isSecond, {});
  expect(await requests()).toEqual([]);
  await initialize();
  expect(await requests()).toEqual([
    ['events/track', { eventName: 'OpenedHome', dataFields: { cards: 2 } }],
    [
      'events/trackPushOpen',
      { campaignId: 12, templateId: 34, messageId: 'm1', dataFields: { appAlreadyRunning: false } },
    ],
    [
      'users/registerDeviceToken',
      {
        preferUserId: true,
        device: { token: 'push-token', platform: 'APNS', applicationName: 'app.kivo' },
      },
    ],
  ]);
  expect(await marketing.getUserId()).toBe('ann');

  marketing.setEmail(null);
  marketing.trackEvent('OpenedLanding', {});
  expect(await requests()).toEqual([['users/disableDevice', { token: 'push-token' }]]);
  expect(await marketing.getUserId()).toBeNull();

  mockSystem = 'android';
  marketing.setUserId('ann', 'jwt');
  const dataFields = { firebaseCompatible: true, tokenRegistrationType: 'FCM' };
  expect((await requests()).at(-1)).toMatchObject([
    'users/registerDeviceToken',
    { device: { platform: 'GCM', dataFields } },
  ]);
});

test('only messages that are due are shown, the most urgent first, and only to their own user', async () => {
  const content = { html: '<p>Hi</p>' };
  const inAppMessages = [
    { messageId: 'later', content, trigger: { type: 'immediate' }, expiresAt: NOW * 1000 + 1 },
    { messageId: 'urgent', content, priorityLevel: 100, inboxMetadata: { title: 'Hi' }, saveToInbox: true },
    { messageId: 'expired', content, expiresAt: NOW * 1000 - 1 },
    { messageId: 'read', content, read: true },
    { messageId: 'for an inbox', content, trigger: { type: 'never' } },
    { messageId: 'data', content: null },
  ];
  const fetch = jest
    .spyOn(globalThis, 'fetch')
    .mockImplementation(async () => new Response(JSON.stringify({ inAppMessages })));
  const { marketing, initialize } = await start();
  await initialize();
  marketing.setEmail(null);
  const early = marketing.fetchMessages();
  marketing.setUserId('ann', 'jwt');
  const messages = await early;
  expect(messages.map(({ id, title }) => [id, title])).toEqual([
    ['urgent', 'Hi'],
    ['later', undefined],
  ]);
  const [address, init] = fetch.mock.calls.find(([url]) => String(url).includes('getMessages'))!;
  expect(String(address)).toBe(
    'https://api.iterable.com/api/inApp/getMessages?userId=ann&count=100&platform=iOS&packageName=app.kivo',
  );
  expect(init).toMatchObject({ method: 'GET', headers: { Authorization: 'Bearer jwt' } });

  const late = marketing.fetchMessages();
  marketing.setEmail(null);
  marketing.setUserId('ben', 'other jwt');
  expect(await late).toEqual([]);
  // Signing out closes an open message.
  messages[0]!.report('trackInAppClose', { closeAction: 'back' });
  const [closeAddress, close] = fetch.mock.calls.at(-1)!;
  expect(String(closeAddress)).toBe('https://api.iterable.com/api/events/trackInAppClose');
  expect(close?.headers).toMatchObject({ Authorization: 'Bearer jwt' });
  expect(JSON.parse(String(close?.body))).toEqual({
    userId: 'ann',
    createdAt: NOW,
    messageId: 'urgent',
    messageContext: { saveToInbox: true, silentInbox: false, location: 'in-app' },
    closeAction: 'back',
  });
});

test('without a connection, messages aren’t fetched later, when the user has left Home', async () => {
  const netInfo = jest.requireMock('@react-native-community/netinfo');
  jest.spyOn(netInfo, 'fetch').mockResolvedValue({ isConnected: false });
  jest.spyOn(globalThis, 'fetch').mockRejectedValue(new TypeError('Network request failed'));
  const { marketing, initialize } = await start();
  await initialize();
  marketing.setUserId('ann', 'jwt');
  const outcome = marketing.fetchMessages().catch(() => 'failed');
  const wait = new Promise((resolve) => setTimeout(resolve, 200, 'waits for a connection'));
  expect(await Promise.race([outcome, wait])).toBe('failed');
});
