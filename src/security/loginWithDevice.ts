import { dataOf } from '../api/dataOf';
import { graphQLFetcher, isUnknown } from '../api/graphQLFetcher';
import { getDeviceInfo } from '../device/getDeviceInfo';
import { getSocureSessionId } from '../device/riskSignals';
import type { AuthenticationResult, SignedInUser } from '../operations/answers';
import { autoLoginWithDevice, userLoginMutation } from '../operations/auth';
import { getUniqueId } from '../platform/device';
import { getToken } from '../push/push';
import { within } from '../utils/within';

/** At the launch nothing can be seen until the phone is signed in. */
const ANSWER_MS = 15_000;
/** Nobody waits longer for the backend to take note of the phone: it goes on with that by itself. */
const NOTE_MS = 4000;

/** Tells the backend which phone a person has just signed in with. */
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
  /** No answer from the backend, or the backend doesn't let this phone in by itself. */
  | 'offline'
  | 'refused';

/** Signs in by this phone alone, once its lock was passed. Nothing is stored here. */
export async function loginWithDevice(): Promise<DeviceLoginOutcome> {
  const uuid = await getUniqueId();
  const answer = await graphQLFetcher(autoLoginWithDevice, {
    variables: { input: { uuid } },
    limitMs: ANSWER_MS,
  });
  // Only the backend itself can refuse: a gateway's failure says nothing about the phone.
  if (!answer || isUnknown(answer)) return 'offline';
  const login = dataOf(answer)?.autoLoginWithDevice;
  const tokens = login?.loginResponse?.AuthenticationResult;
  if (!login || !tokens) return 'refused';
  await within(NOTE_MS, () => registerDevice(tokens.IdToken, 'deviceAutoLogin'));
  return { tokens, userDetail: login.userDetail };
}
