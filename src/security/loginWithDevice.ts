import { dataOf } from '../api/dataOf';
import { graphQLFetcher, isUnknown } from '../api/graphQLFetcher';
import { getDeviceInfo } from '../device/getDeviceInfo';
import { getSocureSessionId } from '../device/riskSignals';
import { autoLoginWithDevice, userLoginMutation } from '../operations/auth';
import type { AuthenticationResult, SignedInUser } from '../operations/responses';
import { getUniqueId } from '../platform/device';
import { getToken } from '../push/push';
import { within } from '../utils/within';

/** Shorter than for other requests, because a start shows nothing until the user is signed in. */
const RESPONSE_TIMEOUT_MS = 15_000;
/** The sign-in doesn't wait longer than this for `registerDevice`, which continues in the background. */
const REGISTRATION_MS = 4000;

export async function registerDevice(idToken: string, context: 'login' | 'deviceAutoLogin') {
  const token = await getToken().catch(() => '');
  const input = {
    ...(await getDeviceInfo(token)),
    socureDeviceRiskSessionId: await getSocureSessionId(context),
  };
  return graphQLFetcher(userLoginMutation, { variables: { input }, token: idToken });
}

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
  await within(REGISTRATION_MS, () => registerDevice(tokens.IdToken, 'deviceAutoLogin'));
  return { tokens, userDetail: login.userDetail };
}
