import { version } from '../constants/build';
import type { UserDetail } from '../operations/user';
import { outsideCalls } from '../platform/outside/outsideCalls';
import { stores } from '../stores/stores';
import { initMixpanel, mixpanel } from '../telemetry/productAnalytics';
import { MarketingAutomationSuite } from './MarketingAutomationSuite';
import { resetMixpanel, setCrashlyticsAttributes, setUserDistinctIDToMixpanel } from './userIdentity';

jest.mock('../platform/device', () => ({
  appPlatform: 'android',
  deviceFacts: { deviceModel: 'Pixel' },
  getUniqueId: async () => 'the-device-id',
}));

const ann = {
  userId: 'user-01',
  userSub: 'sub-01',
  email: 'ann@kivo.test',
  phoneNumber: '+12025550101',
  firstName: 'Ann',
  lastName: 'Lee',
  dob: '1990-04-01',
  userLoanStatus: 3,
} as UserDetail;

const callsTo = (service: string, call: string) =>
  outsideCalls
    .filter((entry) => entry.service === service && entry.call === call)
    .map((entry) => entry.details);
const profile = () =>
  Object.assign({}, ...callsTo('productAnalytics', 'set').map(([entry]) => (entry as { set: object }).set));

beforeEach(async () => {
  jest.spyOn(globalThis, 'fetch').mockImplementation(async () => new Response('203.0.113.7\n'));
  await initMixpanel('token');
  outsideCalls.length = 0;
});

test('product analytics gets the user’s profile, but not the device id, which could sign in', async () => {
  await setUserDistinctIDToMixpanel(ann);
  expect(callsTo('productAnalytics', 'identify')).toEqual([[{ identify: 'user-01' }]]);
  expect(callsTo('attribution', 'setCustomerUserId')).toEqual([['user-01']]);
  expect(Object.keys(profile())).toHaveLength(20);
  expect(profile()).toMatchObject({
    Phone: '+12025550101',
    name: 'Ann Lee',
    userIp: '203.0.113.7',
    userLoanStatus: 'Subscribed',
    signUpPlatformKivo: 'android',
    appInfo: { deviceModel: 'Pixel', token: '', appVersion: version, ipAddress: '203.0.113.7' },
  });
  expect(JSON.stringify(outsideCalls)).not.toContain('the-device-id');
});

test.each([
  [0, 'Blocked'],
  [1, 'Waitlisted'],
  [2, 'Qualified'],
  [4, 'Pending'],
  [9, 'Pending'],
  [undefined, 'Pending'],
])('the loan status %s is reported as %s', async (userLoanStatus, label) => {
  await setUserDistinctIDToMixpanel({ userLoanStatus } as UserDetail);
  expect(profile().userLoanStatus).toBe(label);
});

test('before product analytics has started, only attribution gets the user’s id', async () => {
  mixpanel.client = undefined;
  await setUserDistinctIDToMixpanel(ann);
  expect(outsideCalls.map(({ service }) => service)).toEqual(['attribution']);
});

test('a user who signs out while their data is loading isn’t identified again', async () => {
  const naming = setUserDistinctIDToMixpanel(ann);
  resetMixpanel();
  await naming;
  expect(outsideCalls.map(({ call }) => call)).toEqual(['reset']);
});

test('crash collection only gets the values that exist', () => {
  setCrashlyticsAttributes({ userId: 'user-01' });
  expect(callsTo('crashCollection', 'setUserId')).toEqual([['user-01']]);
  expect(callsTo('crashCollection', 'setAttribute')).toEqual([['environment']]);
});

test('marketing knows the user until the sign-out, and ignores empty ids', async () => {
  MarketingAutomationSuite.setUserId('user-01', 'jwt');
  MarketingAutomationSuite.setUserId('');
  MarketingAutomationSuite.setEmail(undefined);
  expect(await MarketingAutomationSuite.getUserId()).toBe('user-01');
  MarketingAutomationSuite.signOutFromIterable();
  expect(await MarketingAutomationSuite.getUserId()).toBeNull();
});

test('each opened push message is tracked, and the last campaign is stored', () => {
  for (const campaign of ['spring', 'spring', 'summer', '']) {
    MarketingAutomationSuite.trackPushOpenWithCampaignId(campaign, 't1', 'm1', true);
  }
  expect(callsTo('marketing', 'trackPushOpen')).toHaveLength(4);
  expect(stores.global.iterableCampaignId).toBe('summer');
});
