import { when } from 'mobx';
import { dataOf } from '../api/dataOf';
import { loadEnvironment } from '../api/getEnvironmentVariables';
import { graphQLFetcher } from '../api/graphQLFetcher';
import { configureDesignSystem } from '../components/ui/theme';
import { CHECK_CONNECTION, UNLOCK_TO_CONTINUE } from '../constants/messages';
import { getDeviceIpAddress } from '../device/getDeviceInfo';
import { initSocure, setupSardine } from '../device/riskSignals';
import { createDeviceCheck } from '../domains/auth/createDeviceCheck';
import { obstacleFor } from '../domains/auth/phoneLogin';
import { outdateUser } from '../domains/user/renewUser';
import { MarketingAutomationSuite } from '../identity/MarketingAutomationSuite';
import {
  setCrashlyticsAttributes,
  setUserDistinctIDToMixpanel,
  setUserSentry,
} from '../identity/userIdentity';
import type { InitialRoute } from '../navigation/RootNavigator';
import { screenOf } from '../navigation/screens';
import type { AuthenticationResult, SignedInUser } from '../operations/answers';
import { getKivodriverStatus } from '../operations/drive';
import { type UserDetail, userQuery } from '../operations/shared';
import { showAlert } from '../platform/alert';
import { attribution } from '../platform/attribution';
import { NONE_ENROLLED } from '../platform/biometrics';
import { crashCollection } from '../platform/crashCollection';
import { marketing } from '../platform/marketing';
import { supportChat } from '../platform/supportChat';
import { changeSystemButtonColor } from '../platform/systemBars';
import { telematics } from '../platform/telematics';
import { tracking } from '../platform/tracking';
import { setPushNotificationHandlers } from '../push/push';
import { getAvailableSensor, setupBiometric } from '../security/setupBiometric';
import { stopRecordingDrives } from '../security/stopRecordingDrives';
import { requestMetaInfo } from '../services/requestMetaInfo';
import { initServices } from '../services/services';
import { type EnvironmentVariables, SecureStaticEnv } from '../stores/secureEnv';
import { watchPerson } from '../stores/session';
import { clearUserData, hydrateStores, isUserKnown, stores } from '../stores/stores';
import { sentry } from '../telemetry/crashReporting';
import { submitted } from '../telemetry/events';
import { PushEvent } from '../telemetry/PushEvent';
import { initMixpanel } from '../telemetry/productAnalytics';
import { within } from '../utils/within';
import { showError } from './showError';

export interface Started {
  initialRoute: InitialRoute;
  /** The meta information didn't come: only another start can bring it. */
  appRestartRequired: boolean;
}

interface DeviceLogin {
  tokens?: AuthenticationResult;
  userDetail?: SignedInUser;
}

const STEP_MS = 8000;

/** A step that fails or never answers holds the first screen up for a while, not for ever. */
const step = <T>(work: () => Promise<T> | T): Promise<T | undefined> => within(STEP_MS, work);

const ASIDE_MS = 1500;

/** What the first screen doesn't need: it goes on by itself when it takes long. */
const aside = <T>(work: () => Promise<T>): Promise<T | undefined> => within(ASIDE_MS, work);

/** The app was closed before the backend had answered to a sign-out. The phone's lock may be off already. */
function finishSignOut() {
  const { session, settings } = stores;
  clearUserData();
  session.clear();
  settings.setIsPushTokenLeft(true);
  session.setIsSignoutInProgress(false);
}

/** Brings the stores back as the last run left them, or else starts signed out. */
async function restoreStores() {
  const limit = new AbortController();
  const isRestored = await step(async () => {
    await hydrateStores(limit.signal);
    return true;
  });
  const { session } = stores;
  if (!isRestored) {
    // What comes too late is left alone: a session without its lock would open to anyone.
    limit.abort();
    session.clear();
  }
  if (session.isSignoutInProgress) finishSignOut();
  if (stores.settings.isDriverLeft) await aside(stopRecordingDrives);
  if (session.isMoneySent) session.setMoneyState('unknown');
}

/** Passes the phone's lock, if the person uses it for the app. Undefined means that nobody signed in by it. */
async function passLock(): Promise<DeviceLogin | 'again' | undefined> {
  const { session, settings } = stores;
  const sensor = await step(getAvailableSensor);
  if (sensor?.error === NONE_ENROLLED) settings.setBiometricEnabled(false);
  if (settings.kivoPINEnabled && settings.kivoPIN) {
    session.setKivoPINRequired(true);
    screenOf('EnterPIN').load();
    return undefined;
  }
  if (!settings.biometricEnabled) return undefined;
  session.setIsAuthenticated(false);
  return new Promise((resolve) => {
    setupBiometric({
      withDeviceAutoLogin: true,
      onSuccess: (tokens, userDetail) => resolve({ tokens, userDetail }),
      onFailure: async (reason) => {
        // Nothing here can be unlocked: the person signs in anew.
        if (reason === 'refused' || reason === 'no sensor') return resolve(undefined);
        // Whoever has passed the lock hears that it wasn't that: the splash covers the notice of a lost connection.
        await showAlert(
          'Authenticate',
          reason === 'offline' ? CHECK_CONNECTION : UNLOCK_TO_CONTINUE,
          'Unlock',
        );
        resolve('again');
      },
    }).catch(() => resolve(undefined));
  });
}

/** Gives the page that opens for somebody who isn't let in. */
function keepLogin({ tokens, userDetail }: DeviceLogin): InitialRoute | undefined {
  const { session } = stores;
  if (!tokens) return undefined;
  session.setTokens(tokens.AccessToken, tokens.RefreshToken, tokens.IdToken, tokens.ExpiresIn);
  const obstacle = obstacleFor(userDetail);
  if (!obstacle) session.setIsAuthenticated(true);
  return obstacle;
}

async function askForTracking() {
  try {
    await tracking.request();
  } catch (error) {
    await showError(error);
  }
}

async function startAttribution(key: string) {
  await attribution.init(key);
  attribution.logEvent('fe_app_initialized');
}

async function identifyStoredUser() {
  const { detail } = stores.user;
  if (!detail) return;
  const isSameUser = watchPerson();
  await setUserDistinctIDToMixpanel(detail);
  if (!detail.userId || !isSameUser()) return;
  setCrashlyticsAttributes(detail);
  setUserSentry({ id: detail.userId, email: detail.email });
}

async function keepMetaInfo(request: ReturnType<typeof requestMetaInfo>): Promise<boolean> {
  const answer = await request;
  if (!answer?.data?.fetchedAt) return false;
  stores.meta.set(answer.data);
  return true;
}

async function reportOpenedPush() {
  const { session, user } = stores;
  if (!session.email && !user.detail?.userId) return;
  const push = await marketing.getAttributionInfo();
  if (!push) return;
  MarketingAutomationSuite.trackPushOpenWithCampaignId(
    push.campaignId,
    push.templateId,
    push.messageId,
    true,
  );
}

async function startDriving(token: string, sdkKey = '') {
  const isSameUser = watchPerson();
  const answer = await graphQLFetcher(getKivodriverStatus, { token, isVGS: true });
  if (!isSameUser()) return;
  const status = dataOf(answer)?.getKivodriverStatus;
  // Whoever has left the programme elsewhere is noticed here no longer.
  if (status && !status.driverId) await telematics.teardown();
  if (!status?.driverId) return;
  const { driverId, metrics } = status;
  await step(() => telematics.setup({ driverId, sdkKey }));
  PushEvent({
    category: 'submitted',
    action: '(KA) Zendrive Drive from HOMEPAGE',
    label: '(KA) Zendrive Driver from HOMEPAGE',
    additionalData: { driverId },
  });
  const trips = {
    driverId,
    drivingScore: metrics?.kivodriveScore,
    drivingScoreStatus: metrics?.kivodriveScoreType,
    eligibility: metrics?.progressPercentage,
    totalTrips: metrics?.tripsCount,
    totalDistance: metrics?.distanceMiles,
    offerAvailable: metrics?.offerAvailable,
  };
  submitted('(KA) Kivo Drive Trip Analyzed', trips, { iterable: true });
}

/** The person's record as it is now; nothing when the backend couldn't tell. */
async function fetchUser(token: string, bypassDedup = false): Promise<UserDetail | undefined> {
  const answer = await graphQLFetcher(userQuery, { token, isVGS: true, bypassDedup });
  const record = dataOf(answer)?.getUser;
  return record && stores.session.idToken === token ? record : undefined;
}

/**
 * Lets the backend look at this phone where somebody's identity check only waits for that. Gives their new record once
 * the phone has passed.
 */
async function checkPhone(token: string, record?: UserDetail): Promise<UserDetail | undefined> {
  if (record?.kycCheck !== 'pending' || record.sardineStatus !== 'pending') return undefined;
  const check = createDeviceCheck((document, options) => graphQLFetcher(document, { ...options, token }));
  return (await step(() => check(true))) ? step(() => fetchUser(token, true)) : undefined;
}

export function chooseInitialRoute(fresh: UserDetail | undefined): InitialRoute {
  const { session } = stores;
  // Without a session there is nothing behind the PIN, and links must not wait for it.
  if (!session.isAuthenticated) {
    session.setKivoPINRequired(false);
    return {};
  }
  const hasNoBank = fresh?.checkingAccountsLinked === 0 && session.isNoCheckingAccountsWithULSNot3;
  const wanted = hasNoBank ? 'KycSuccess' : fresh && !fresh.varnHandle ? 'Username' : undefined;
  if (session.kivoPINRequired) return { name: 'Loose', screen: 'EnterPIN', params: { next: wanted } };
  return wanted ? { name: 'Loose', screen: wanted } : {};
}

async function startAnalytics({ MIXPANEL_ID, APPSFLYER_DEV_KEY }: EnvironmentVariables) {
  if (!MIXPANEL_ID || !APPSFLYER_DEV_KEY) return;
  await step(() => attribution.init(APPSFLYER_DEV_KEY));
  await step(() => initMixpanel(MIXPANEL_ID));
  attribution.logEvent('fe_app_initialized');
}

function startMarketing({ ITERABLE_API_KEY }: EnvironmentVariables) {
  if (!ITERABLE_API_KEY) return;
  // The person's token comes with the person, not from here.
  step(() =>
    MarketingAutomationSuite.initialize(ITERABLE_API_KEY, () => Promise.reject(new Error('No token'))),
  );
}

function startSignals({ APPSFLYER_DEV_KEY, SARDINE_CLIENT_ID }: EnvironmentVariables) {
  if (APPSFLYER_DEV_KEY) step(() => startAttribution(APPSFLYER_DEV_KEY));
  if (SARDINE_CLIENT_ID) step(() => setupSardine(SARDINE_CLIENT_ID));
}

async function startHelpers({ FRESHCHAT_ID, FRESHCHAT_KEY, SOCURE_SDK_KEY }: EnvironmentVariables) {
  if (FRESHCHAT_ID && FRESHCHAT_KEY) await step(() => supportChat.initFreshChat(FRESHCHAT_ID, FRESHCHAT_KEY));
  if (!SOCURE_SDK_KEY) return;
  initSocure(SOCURE_SDK_KEY);
  submitted('(KA) Socure Sdk Initialized');
}

/** The first launch went on without the keys: whatever brings them later starts what they are for. */
async function startLate(keys: EnvironmentVariables) {
  await startAnalytics(keys);
  startMarketing(keys);
  startSignals(keys);
  await startHelpers(keys);
}

async function startServices(
  keys: EnvironmentVariables,
  metaInfo: ReturnType<typeof requestMetaInfo>,
): Promise<boolean> {
  await startAnalytics(keys);
  step(crashCollection.enable);
  startMarketing(keys);
  await step(initServices);
  await step(changeSystemButtonColor);
  await step(sentry);
  startSignals(keys);
  await aside(identifyStoredUser);
  const hasMetaInfo = await keepMetaInfo(metaInfo);
  await startHelpers(keys);
  await step(setPushNotificationHandlers);
  if (keys.ITERABLE_API_KEY) await step(reportOpenedPush);
  return hasMetaInfo;
}

/** Everything between the launch and the first screen, which it chooses. */
export async function start(): Promise<Started> {
  // What the network brings is asked for as early as possible, and read at its step.
  const metaInfo = step(requestMetaInfo);
  await step(configureDesignSystem);
  await restoreStores();
  if (stores.user.detail) getDeviceIpAddress();
  const login = await passLock();
  if (login === 'again') return start();
  let obstacle = login && keepLogin(login);
  // A link must not open pages with what an earlier session left.
  if (!login && !stores.session.isAuthenticated) stores.session.clear();
  await askForTracking();

  const { secureEnv, session, settings, user } = stores;
  SecureStaticEnv.load = loadEnvironment;
  const keys = await step(loadEnvironment);
  if (!keys)
    when(
      () => !!secureEnv.envs,
      () => startLate(secureEnv.envs!),
    );
  const { idToken } = session;
  const record = idToken ? step(() => fetchUser(idToken)) : undefined;
  const hasMetaInfo = await startServices(keys ?? {}, metaInfo);

  let fresh = await record;
  const checked = idToken && obstacle ? await checkPhone(idToken, fresh) : undefined;
  if (checked) {
    fresh = checked;
    obstacle = obstacleFor(checked);
    session.setIsAuthenticated(!obstacle);
  }
  // With the phone's lock each start would end on this page again: the next one offers to sign in with a code.
  if (obstacle) settings.setBiometricEnabled(false);
  if (idToken && !fresh) outdateUser();
  if (idToken && fresh?.featuresExplored?.zendrive)
    await aside(() => startDriving(idToken, keys?.ZENDRIVE_SDK_KEY));
  // The phone may still notice the drives of somebody who was here before.
  else if (fresh) step(telematics.teardown);
  // Whoever isn't let in any more has not signed out, and the next one must not read what they wrote.
  if (!idToken && isUserKnown()) step(supportChat.resetUser);
  if (!idToken || session.idToken === idToken) user.setUserDetail(fresh);
  return { initialRoute: obstacle ?? chooseInitialRoute(fresh), appRestartRequired: !hasMetaInfo };
}
