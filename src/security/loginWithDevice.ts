import { dataOf } from '../api/dataOf';
import { graphQLFetcher, isUnknown } from '../api/graphQLFetcher';
import { getDeviceInfo } from '../device/getDeviceInfo';
import { getSocureSessionId } from '../device/riskSignals';
import { autoLoginWithDevice, userLoginMutation } from '../operations/auth';
import type { AuthenticationResult, SignedInUser } from '../operations/authResponses';
import { getUniqueId } from '../platform/device';
import { getToken } from '../push/push';
import { watchUser } from '../stores/session';
import { stores } from '../stores/stores';
import { within } from '../utils/within';

/** Shorter than for other requests, because a start shows nothing until the user is signed in. */
const RESPONSE_TIMEOUT_MS = 15_000;
const REGISTRATION_MS = 4000;

/** The phone's lock opens the account for which the phone was registered last. */
export async function registerDevice(idToken: string, context: 'login' | 'deviceAutoLogin') {
  const isSameUser = watchUser();
  const token = await getToken().catch(() => '');
  const input = {
    ...(await getDeviceInfo(token)),
    socureDeviceRiskSessionId: await getSocureSessionId(context),
  };
  // Collecting these can take a while, and the phone may belong to the next user by now.
  if (!isSameUser()) return undefined;
  return graphQLFetcher(userLoginMutation, { variables: { input }, token: idToken });
}

/**
 * Registers the phone without holding up the user: a failed registration is ignored, and a slow one continues in the
 * background. If none succeeds, the user has to sign in with a code after a restart.
 */
export const tryToRegisterDevice = (...session: Parameters<typeof registerDevice>) =>
  within(REGISTRATION_MS, () => registerDevice(...session));

export type DeviceLoginOutcome =
  | { tokens: AuthenticationResult; userDetail?: SignedInUser }
  /** No response from the backend, or it doesn't allow this phone to sign in without a code. */
  | 'offline'
  | 'refused';

/** Signs in with this phone's id alone, after the lock was passed. Doesn't store the tokens. */
export async function loginWithDevice(): Promise<DeviceLoginOutcome> {
  const uuid = await getUniqueId();
  const response = await graphQLFetcher(autoLoginWithDevice, {
    variables: { input: { uuid } },
    limitMs: RESPONSE_TIMEOUT_MS,
  });
  // Only the backend itself can refuse the phone. A gateway's error says nothing about it.
  if (!response || isUnknown(response)) return 'offline';
  const login = dataOf(response)?.autoLoginWithDevice;
  const tokens = login?.loginResponse?.AuthenticationResult;
  if (!login || !tokens) return 'refused';
  const { settings } = stores;
  const userId = login.userDetail?.userId;
  if (userId && settings.lastUserId && userId !== settings.lastUserId) {
    // The phone couldn't be registered for its last user, so this is the account of an earlier one. The lock opens no
    // account until the phone is registered again.
    settings.setBiometricEnabled(false);
    return 'refused';
  }
  await tryToRegisterDevice(tokens.IdToken, 'deviceAutoLogin');
  return { tokens, userDetail: login.userDetail };
}
