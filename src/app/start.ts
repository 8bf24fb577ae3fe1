import { when } from 'mobx';
import { dataOf } from '../api/dataOf';
import { loadEnvironment } from '../api/getEnvironmentVariables';
import { graphQLFetcher } from '../api/graphQLFetcher';
import { configureDesignSystem } from '../components/ui/theme';
import { config } from '../config/config';
import { CHECK_CONNECTION, UNLOCK_TO_CONTINUE } from '../constants/messages';
import { getDeviceIpAddress } from '../device/getDeviceInfo';
import { initSocure, setupSardine } from '../device/riskSignals';
import { obstacleFor } from '../domains/auth/accountAccess';
import { checkPhone } from '../domains/auth/checkPhone';
import { outdateUser } from '../domains/user/renewUser';
import { MarketingAutomationSuite } from '../identity/MarketingAutomationSuite';
import {
  forgetLastUser,
  setCrashlyticsAttributes,
  setUserDistinctIDToMixpanel,
  setUserSentry,
} from '../identity/userIdentity';
import type { InitialRoute } from '../navigation/RootNavigator';
import { screenOf } from '../navigation/screens';
import type { AuthenticationResult, SignedInUser } from '../operations/authResponses';
import { getKivodriverStatus } from '../operations/drive';
import { type UserDetail, userQuery } from '../operations/user';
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
import { watchUser } from '../stores/session';
import { clearUserData, hydrateStores, isUserKnown, mayOpenChat, stores } from '../stores/stores';
import { sentry } from '../telemetry/crashReporting';
import { submitted } from '../telemetry/events';
import { PushEvent } from '../telemetry/PushEvent';
import { initMixpanel } from '../telemetry/productAnalytics';
import { within } from '../utils/within';
import { showError } from './showError';

export interface Started {
  initialRoute: InitialRoute;
  /** The meta information couldn't be loaded. Only a restart requests it again. */
  appRestartRequired: boolean;
}

interface DeviceLogin {
  tokens?: AuthenticationResult;
  userDetail?: SignedInUser;
}

const STEP_MS = 8000;

/** A step that fails or hangs delays the first screen only for a limited time. */
const step = <T>(work: () => Promise<T> | T): Promise<T | undefined> => within(STEP_MS, work);

const BRIEF_MS = 1500;

/** For steps that the first screen doesn't need: after a short time they continue in the background. */
const waitBriefly = <T>(work: () => Promise<T> | T): Promise<T | undefined> => within(BRIEF_MS, work);

/** The app was closed during a sign-out, which may already have removed the user's lock. */
function finishSignOut() {
  const { session, settings } = stores;
  clearUserData();
  forgetLastUser();
  session.clear();
  settings.setIsPushTokenLeft(true);
  session.setIsSignoutInProgress(false);
}

/** Restores the stores from the last run. If that fails, the app starts signed out. */
async function restoreStores() {
  const limit = new AbortController();
  const isRestored = await step(async () => {
    await hydrateStores(limit.signal);
    return true;
  });
  const { session } = stores;
  if (!isRestored) {
    // A restore that is too slow must not continue: it could bring back a session without its lock.
    limit.abort();
    session.clear();
  }
  if (session.isSignoutInProgress) finishSignOut();
  if (stores.settings.isDriverLeft) await waitBriefly(stopRecordingDrives);
}

/**
 * Signs the user in with biometrics, if they use them. Returns `undefined` if that isn't possible, and for users with a
 * PIN, who enter it on the first screen.
 */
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
        // Another attempt would fail too, so the user has to sign in with a code.
        if (reason === 'refused' || reason === 'no sensor') {
          // This ends their session like a sign-out, so the phone must not show their messages any more.
          if (isUserKnown()) settings.setIsPushTokenLeft(true);
          // The landing screen then says why the unlock hasn't opened the app.
          session.setHasSessionEnded(true);
          return resolve(undefined);
        }
        // An alert, because the splash covers all other messages. It also tells the user if the connection was the
        // problem and not the lock.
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

/** Stores the new session. Returns the screen to show if the user may not use the app. */
function storeLogin({ tokens, userDetail }: DeviceLogin): InitialRoute | undefined {
  const { session } = stores;
  if (!tokens) return undefined;
  session.setTokens(tokens.AccessToken, tokens.RefreshToken, tokens.IdToken, tokens.ExpiresIn);
  session.setDeviceUserId(userDetail?.userId ?? null);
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
  const { session, user } = stores;
  const { detail } = user;
  // Without a session, the record belongs to an earlier user.
  if (!detail || !session.idToken) return;
  const isSameUser = watchUser();
  await setUserDistinctIDToMixpanel(detail);
  if (!detail.userId || !isSameUser()) return;
  setCrashlyticsAttributes(detail);
  setUserSentry({ id: detail.userId, email: detail.email });
}

async function storeMetaInfo(request: ReturnType<typeof requestMetaInfo>): Promise<boolean> {
  const result = await request;
  if (!result?.data?.fetchedAt) return false;
  stores.meta.set(result.data);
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
  const isSameUser = watchUser();
  const result = await graphQLFetcher(getKivodriverStatus, { token, isVGS: true });
  if (!isSameUser()) return;
  const status = dataOf(result)?.getKivodriverStatus;
  // The user has left the driving program on another phone.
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

/** Returns `undefined` if the request fails or the session has changed. */
async function fetchUser(token: string, bypassDedup = false): Promise<UserDetail | undefined> {
  const isSameUser = watchUser();
  const result = await graphQLFetcher(userQuery, { token, isVGS: true, bypassDedup });
  const record = dataOf(result)?.getUser;
  return record && isSameUser() ? record : undefined;
}

export function chooseInitialRoute(fresh: UserDetail | undefined): InitialRoute {
  const { session } = stores;
  // Without a session there is nothing for the PIN to protect, and links would wait for it.
  if (!session.isAuthenticated) {
    session.setKivoPINRequired(false);
    return {};
  }
  const hasNoBank = fresh?.checkingAccountsLinked === 0 && session.isNoCheckingAccountsWithULSNot3;
  const nextScreen = hasNoBank ? 'KycSuccess' : fresh && !fresh.varnHandle ? 'Username' : undefined;
  if (session.kivoPINRequired) return { name: 'Loose', screen: 'EnterPIN', params: { next: nextScreen } };
  return nextScreen ? { name: 'Loose', screen: nextScreen } : {};
}

async function startAnalytics({ MIXPANEL_ID, APPSFLYER_DEV_KEY }: EnvironmentVariables) {
  if (!MIXPANEL_ID || !APPSFLYER_DEV_KEY) return;
  await waitBriefly(() => attribution.init(APPSFLYER_DEV_KEY));
  await waitBriefly(() => initMixpanel(MIXPANEL_ID));
  attribution.logEvent('fe_app_initialized');
}

function startMarketing({ ITERABLE_API_KEY }: EnvironmentVariables) {
  if (!ITERABLE_API_KEY) return;
  // `identifyToMarketing` sets the user's token after the sign-in. The service can't request one itself.
  step(() =>
    MarketingAutomationSuite.initialize(ITERABLE_API_KEY, () => Promise.reject(new Error('No token'))),
  );
}

function startSignals({ APPSFLYER_DEV_KEY, SARDINE_CLIENT_ID }: EnvironmentVariables) {
  if (APPSFLYER_DEV_KEY) step(() => startAttribution(APPSFLYER_DEV_KEY));
  if (SARDINE_CLIENT_ID) step(() => setupSardine(SARDINE_CLIENT_ID));
}

/**
 * The SDK shows new messages itself, and a tap on one opens the conversation. So it doesn't start before the user may
 * read it.
 */
async function startChat(appId: string, appKey: string) {
  const init = () => waitBriefly(() => supportChat.initFreshChat(appId, appKey));
  if (mayOpenChat()) await init();
  else when(mayOpenChat, init);
}

async function startHelpers({ FRESHCHAT_ID, FRESHCHAT_KEY, SOCURE_SDK_KEY }: EnvironmentVariables) {
  if (FRESHCHAT_ID && FRESHCHAT_KEY) await startChat(FRESHCHAT_ID, FRESHCHAT_KEY);
  if (!SOCURE_SDK_KEY) return;
  initSocure(SOCURE_SDK_KEY);
  // Other builds don't include this SDK.
  if (config.isTestBuild) submitted('(KA) Socure Sdk Initialized');
}

/**
 * If the keys of the services couldn't be loaded at start-up, this starts the services when a later request has loaded
 * them.
 */
async function startServicesLate(keys: EnvironmentVariables) {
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
  await waitBriefly(changeSystemButtonColor);
  // Not waited for, because it loads its SDK when the app is idle.
  step(sentry);
  startSignals(keys);
  await waitBriefly(identifyStoredUser);
  const hasMetaInfo = await storeMetaInfo(metaInfo);
  await startHelpers(keys);
  await step(setPushNotificationHandlers);
  if (keys.ITERABLE_API_KEY) await waitBriefly(reportOpenedPush);
  return hasMetaInfo;
}

/** Runs between the launch of the app and its first screen, which it chooses. */
export async function start(): Promise<Started> {
  // Requests are sent as early as possible. Their responses are used further below.
  const metaInfo = step(requestMetaInfo);
  await step(configureDesignSystem);
  await restoreStores();
  if (stores.user.detail) getDeviceIpAddress();
  const login = await passLock();
  if (login === 'again') return start();
  let obstacle = login && storeLogin(login);
  // Without this, a link could open screens with the data of an earlier session.
  if (!login && !stores.session.isAuthenticated) stores.session.clear();
  await askForTracking();

  const { secureEnv, session, settings, user } = stores;
  SecureStaticEnv.load = loadEnvironment;
  const keys = await step(loadEnvironment);
  if (!keys)
    when(
      () => !!secureEnv.envs,
      () => startServicesLate(secureEnv.envs!),
    );
  const { idToken } = session;
  const isSameUser = watchUser();
  const record = idToken ? step(() => fetchUser(idToken)) : undefined;
  // Before the services start, because they still know the user of the last run, and would report this start as theirs.
  if (!idToken && isUserKnown()) step(forgetLastUser);
  const hasMetaInfo = await startServices(keys ?? {}, metaInfo);

  let fresh = await record;
  // Only the record tells whether a pending identity check waits for this phone.
  if (idToken && obstacle && !fresh) fresh = await step(() => fetchUser(idToken, true));
  // A check that takes too long may still have passed, so then the new record decides too.
  if (idToken && (await within(2 * STEP_MS, () => checkPhone(idToken, fresh))) !== false) {
    fresh = await step(() => fetchUser(idToken, true));
    // For users with a PIN, the PIN screen decides whether they may use the app. If the new record doesn't load, Home
    // requests it again and decides.
    if (obstacle) {
      obstacle = fresh && obstacleFor(fresh);
      session.setIsAuthenticated(!obstacle);
    }
  }
  // With biometrics each start would end on this screen again. Without them the next start offers to sign in with a
  // code.
  if (obstacle) settings.setBiometricEnabled(false);
  if (idToken && !fresh) outdateUser();
  if (idToken && fresh?.featuresExplored?.zendrive)
    await waitBriefly(() => startDriving(idToken, keys?.ZENDRIVE_SDK_KEY));
  // The phone may still be recording the drives of an earlier user.
  else if (fresh) step(telematics.teardown);
  if (!idToken || isSameUser()) user.setUserDetail(fresh);
  return { initialRoute: obstacle ?? chooseInitialRoute(fresh), appRestartRequired: !hasMetaInfo };
}
