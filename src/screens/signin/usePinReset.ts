import { useRef } from 'react';
import { checkSuccess } from '../../api/checkSuccess';
import { dataOf } from '../../api/dataOf';
import { graphQLFetcher } from '../../api/graphQLFetcher';
import { endAccess, obstacleFor } from '../../domains/auth/accountAccess';
import { identifyToMarketing } from '../../domains/auth/identifyToMarketing';
import { phoneAlias } from '../../domains/auth/tokenizer';
import { identifyUser } from '../../identity/userIdentity';
import {
  cognitoSigninCodeMutation,
  cognitoSigninMutation,
  sendPhoneOTPMutation,
} from '../../operations/auth';
import { verifyPhoneOTPMutation } from '../../operations/signup';
import { loginWithDevice, registerDevice } from '../../security/loginWithDevice';
import { problemIn } from '../../services/problemIn';
import { useServices } from '../../services/useServices';
import { watchPerson } from '../../stores/session';
import { stores } from '../../stores/stores';
import { isTrue } from '../../utils/records';
import type { EnterPINParams } from './pinScreen';

/**
 * `true` if the code was right, otherwise the message to show. An error without a message is `undefined`, so that it
 * doesn't count as success.
 */
type Proof = true | string | undefined;

/**
 * Checks with a code that the user who resets the PIN owns the account. `sendCode` and `loginUserViaDeviceUUID` return
 * the message to show if they fail.
 */
export function usePinReset({ enteredEmail, enteredPhone }: Partial<EnterPINParams>) {
  const { t } = useServices();
  const challenge = useRef<string>(undefined);

  async function sendCode(): Promise<string | undefined> {
    if (!enteredEmail) {
      const variables = { input: { phoneNumber: enteredPhone } };
      return problemIn(checkSuccess(await graphQLFetcher(sendPhoneOTPMutation, { variables })));
    }
    const variables = { input: { username: enteredEmail, isEmail: true } };
    const result = await graphQLFetcher(cognitoSigninCodeMutation, { variables });
    const newChallenge = dataOf(result)?.cognitoSigninCode?.Session;
    // A resent code can come without a challenge. It then answers the previous one.
    if (!newChallenge) return problemIn(checkSuccess(result));
    challenge.current = newChallenge;
    return undefined;
  }

  async function verifyEmail(code: string): Promise<Proof> {
    const { session, user } = stores;
    const isSameUser = watchPerson();
    const input = { isEmail: true, username: enteredEmail, session: challenge.current, code };
    const result = await graphQLFetcher(cognitoSigninMutation, { variables: { input }, isVGS: true });
    if (!isSameUser()) return undefined;
    if (!result || result.isError) return problemIn(result);
    const { userDetail, response } = result.data?.cognitoSignin ?? {};
    const tokens = response?.AuthenticationResult;
    if (!userDetail || !tokens?.AccessToken) {
      if (response?.Session) {
        challenge.current = response.Session;
        session.setCognitoSession(response.Session);
      }
      return t.do('error.onboarding.verifyOTP.failed');
    }
    session.setTokens(tokens.AccessToken, tokens.RefreshToken, tokens.IdToken, tokens.ExpiresIn);
    user.setUserDetail({ ...userDetail, emailVerified: isTrue(userDetail.emailVerified) });
    const registered = await registerDevice(tokens.IdToken, 'login');
    if (!isSameUser()) return undefined;
    if (!registered || registered.isError) return problemIn(registered);
    const userId = registered.data?.userLogin?.userId;
    if (userId) identifyUser(userId);
    const fetch: Parameters<typeof identifyToMarketing>[0] = (document, options) =>
      graphQLFetcher(document, { ...options, token: tokens.IdToken });
    await identifyToMarketing(fetch, userDetail.email, userId);
    return true;
  }

  async function verifyPhone(otp: string): Promise<Proof> {
    const phoneNumber = await phoneAlias(enteredPhone ?? '');
    if (!phoneNumber) return problemIn(undefined);
    const variables = { input: { phoneNumber, otp } };
    const result = await graphQLFetcher(verifyPhoneOTPMutation, { variables });
    if (!result || result.isError) return problemIn(result);
    return result.data?.phoneOTPverification?.success === true || t.do('error.otp.error');
  }

  /**
   * Signs in by the device's ID after the new PIN is set. Then opens the app, or the screen that the user has to see
   * instead.
   */
  async function loginUserViaDeviceUUID(enterApp: () => void): Promise<string | undefined> {
    const { session } = stores;
    const isSameUser = watchPerson();
    const login = await loginWithDevice();
    if (!isSameUser()) return undefined;
    if (login === 'offline') return problemIn(undefined);
    if (login === 'refused') {
      // The PIN is set already. If the device can't sign in, the user continues with their current session.
      enterApp();
      return undefined;
    }
    const { tokens, userDetail } = login;
    session.setTokens(tokens.AccessToken, tokens.RefreshToken, tokens.IdToken, tokens.ExpiresIn);
    const obstacle = obstacleFor(userDetail);
    if (obstacle) endAccess(obstacle);
    else enterApp();
    return undefined;
  }

  return {
    sendCode,
    verify: (code: string) => (enteredEmail ? verifyEmail(code) : verifyPhone(code)),
    loginUserViaDeviceUUID,
  };
}
