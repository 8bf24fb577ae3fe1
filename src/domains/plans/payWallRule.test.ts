import { execFileSync } from 'node:child_process';
import type { UserDetail } from '../../operations/user';
import { isPayWallDue, type TrialFeature } from './payWallRule';

// On this evening in the United States, the next year has already begun in UTC.
const now = new Date(2026, 11, 31, 22, 30);
const inSeconds = (seconds: number) => new Date(now.getTime() + seconds * 1000).toISOString();
beforeEach(() => jest.useFakeTimers({ now }));
afterEach(() => jest.useRealTimers());

const user: Partial<UserDetail> = {
  userLoanStatus: 2,
  userAccountStatus: null,
  freeTrialAvailed: true,
  freeTrialEndDate: inSeconds(1),
  featuresExplored: { pfm: true, feed: true, idp: true, creditMonitoring: true },
};
const session = {
  freeTrailFeaturesFirstTimeExploring: [] as string[],
  isPayWallExperiencedInAnyFeature: false,
};
const explored = (changes: object) => ({ featuresExplored: { ...user.featuresExplored, ...changes } });

const all: TrialFeature[] = ['pfm', 'feed', 'idp', 'creditMonitoring'];
const due = (changes: object) =>
  all.filter((feature) => isPayWallDue(feature, { user, institutions: 1, session, ...changes }));
const withUser = (changes: object) => ({ user: { ...user, ...changes } });

test.each<[string, object, TrialFeature[]]>([
  ['all conditions hold', {}, all],
  ['there is no record', { user: null }, []],
  ['no bank is linked', { institutions: 0 }, ['idp', 'creditMonitoring']],
  ['the banks are still loading', { institutions: undefined }, ['idp', 'creditMonitoring']],
  ['subscribed by loan status', withUser({ userLoanStatus: 3 }), []],
  ['subscribed by account status', withUser({ userAccountStatus: 'subscribed' }), []],
  ['no trial was taken', withUser({ freeTrialAvailed: false }), []],
  [
    'one feature was never opened',
    withUser(explored({ feed: undefined })),
    ['pfm', 'idp', 'creditMonitoring'],
  ],
  [
    'one feature was first opened in this session',
    { session: { ...session, freeTrailFeaturesFirstTimeExploring: ['pfm'] } },
    ['feed', 'idp', 'creditMonitoring'],
  ],
  [
    'the question of one feature was answered',
    withUser(explored({ 'payWall-creditmonitoring': true })),
    ['pfm', 'feed', 'idp'],
  ],
  [
    'a question was answered in this session',
    { session: { ...session, isPayWallExperiencedInAnyFeature: true } },
    [],
  ],
  ['the trial has just ended', withUser({ freeTrialEndDate: inSeconds(-1) }), []],
  ['the trial ends today', withUser({ freeTrialEndDate: '2026-12-31' }), all],
  ['the trial ended yesterday', withUser({ freeTrialEndDate: '2026-12-30' }), []],
])('%s', (_, changes, features) => {
  expect(due(changes)).toEqual(features);
});

const zones = ['America/New_York', 'America/Los_Angeles'];
(process.env.TZ ? test.skip.each(zones) : test.each(zones))(
  'the cases above pass in the time zone %s',
  (zone) => {
    const env = { ...process.env, TZ: zone };
    expect(() => execFileSync('npx', ['jest', '--silent', __filename], { env, stdio: 'pipe' })).not.toThrow();
  },
  60_000,
);
