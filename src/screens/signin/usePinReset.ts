import { useRef } from 'react';
import { checkSuccess } from '../../api/checkSuccess';
import { dataOf } from '../../api/dataOf';
import { type GraphQLFetchResult, graphQLFetcher } from '../../api/graphQLFetcher';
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
import { problemIn, refusalIn } from '../../services/problemIn';
import { useServices } from '../../services/useServices';
import { watchUser } from '../../stores/session';
import { stores } from '../../stores/stores';
import { isTrue } from '../../utils/records';
import type { EnterPINParams } from './pinScreen';

/** `true` if the code was right, otherwise the message to show. */
type Proof =
  | true
  | {
      message?: string;
      /** The backend has refused the code, so the user needs another one. */
      isRefused: boolean;
    };

const failure = (result: GraphQLFetchResult<unknown>): Proof => ({
  message: problemIn(result),
  isRefused: !!result?.isError && !!refusalIn(result.error),
});

/** Another user has signed in since, who mustn't see the outcome. */
const OTHER_USER: Proof = { isRefused: false };

/**
 * Checks with a code that the user who resets the PIN owns the account. `sendCode` and `loginUserViaDeviceUUID` return
 * the message to show if they fail.
 */
export function usePinReset({ enteredEmail, enteredPhone }: Partial<EnterPINParams>) {
  const { t } = useServices();
  const challenge = useRef<string>(undefined);
  /**
   * The session that an email code has opened. The backend accepts a code only once: if registering the phone fails,
   * another attempt with the same code has to continue from there.
   */
  const accepted = useRef<{ code: string; idToken: string; email?: string | null }>(undefined);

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

  async function signIn(code: string): Promise<Proof> {
    const { session, user } = stores;
    const isSameUser = watchUser();
    const input = { isEmail: true, username: enteredEmail, session: challenge.current, code };
    const result = await graphQLFetcher(cognitoSigninMutation, { variables: { input }, isVGS: true });
    if (!isSameUser()) return OTHER_USER;
    if (!result || result.isError) return failure(result);
    const { userDetail, response } = result.data?.cognitoSignin ?? {};
    const tokens = response?.AuthenticationResult;
    if (!userDetail || !tokens?.AccessToken) {
      if (response?.Session) {
        challenge.current = response.Session;
        session.setCognitoSession(response.Session);
      }
      return { message: t.do('error.onboarding.verifyOTP.failed'), isRefused: true };
    }
    session.setTokens(tokens.AccessToken, tokens.RefreshToken, tokens.IdToken, tokens.ExpiresIn);
    user.setUserDetail({ ...userDetail, emailVerified: isTrue(userDetail.emailVerified) });
    accepted.current = { code, idToken: tokens.IdToken, email: userDetail.email };
    return true;
  }

  async function verifyEmail(code: string): Promise<Proof> {
    const proof = accepted.current?.code === code || (await signIn(code));
    if (proof !== true || !accepted.current) return proof;
    const { idToken, email } = accepted.current;
    const isSameUser = watchUser();
    const registered = await registerDevice(idToken, 'login');
    if (!isSameUser()) return OTHER_USER;
    // The code was right, so it can be sent again.
    if (!registered || registered.isError) return { message: problemIn(registered), isRefused: false };
    const userId = registered.data?.userLogin?.userId;
    if (userId) identifyUser(userId);
    const fetch: Parameters<typeof identifyToMarketing>[0] = (document, options) =>
      graphQLFetcher(document, { ...options, token: idToken });
    await identifyToMarketing(fetch, email, userId);
    return true;
  }

  async function verifyPhone(otp: string): Promise<Proof> {
    const phoneNumber = await phoneAlias(enteredPhone ?? '');
    if (!phoneNumber) return failure(undefined);
    const variables = { input: { phoneNumber, otp } };
    const result = await graphQLFetcher(verifyPhoneOTPMutation, { variables });
    if (!result || result.isError) return failure(result);
    const isRight = result.data?.phoneOTPverification?.success === true;
    return isRight || { message: t.do('error.otp.error'), isRefused: true };
  }

  /**
   * Signs in by the device's ID after the new PIN is set. Then opens the app, or the screen that the user has to see
   * instead.
   */
  async function loginUserViaDeviceUUID(enterApp: () => void): Promise<string | undefined> {
    const { session } = stores;
    const isSameUser = watchUser();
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
