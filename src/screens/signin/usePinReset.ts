import { useRef } from 'react';
import { graphQLFetcher } from '../../api/graphQLFetcher';
import { identifyToMarketing } from '../../domains/auth/identifyToMarketing';
import { keepOut, obstacleFor } from '../../domains/auth/phoneLogin';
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

/** True when the code was right, else the message to show: a failure without one must not pass for a proof. */
type Proof = true | string | undefined;

/** Proves by a code that a forgotten PIN is the person's own. The other steps give the message to show, if any. */
export function usePinReset({ enteredEmail, enteredPhone }: Partial<EnterPINParams>) {
  const { t } = useServices();
  const challenge = useRef<string>(undefined);

  async function sendCode(): Promise<string | undefined> {
    if (!enteredEmail) {
      const variables = { input: { phoneNumber: enteredPhone } };
      const answer = await graphQLFetcher(sendPhoneOTPMutation, { variables });
      return problemIn(answer);
    }
    const variables = { input: { username: enteredEmail, isEmail: true } };
    const answer = await graphQLFetcher(cognitoSigninCodeMutation, { variables });
    if (!answer || answer.isError) return problemIn(answer);
    // A new code can come without a challenge of its own.
    challenge.current = answer.data?.cognitoSigninCode?.Session ?? challenge.current;
    return undefined;
  }

  async function verifyEmail(code: string): Promise<Proof> {
    const { session, user } = stores;
    const isSameUser = watchPerson();
    const input = { isEmail: true, username: enteredEmail, session: challenge.current, code };
    const answer = await graphQLFetcher(cognitoSigninMutation, { variables: { input }, isVGS: true });
    if (!isSameUser()) return undefined;
    if (!answer || answer.isError) return problemIn(answer);
    const { userDetail, response } = answer.data?.cognitoSignin ?? {};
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
    const answer = await graphQLFetcher(verifyPhoneOTPMutation, { variables });
    if (!answer || answer.isError) return problemIn(answer);
    return answer.data?.phoneOTPverification?.success === true || t.do('error.otp.error');
  }

  /** After the new PIN: in by this phone, or to the birth date that is still in doubt. */
  async function loginUserViaDeviceUUID(enterApp: () => void): Promise<string | undefined> {
    const { session } = stores;
    const isSameUser = watchPerson();
    const login = await loginWithDevice();
    if (!isSameUser()) return undefined;
    if (login === 'offline') return problemIn(undefined);
    if (login === 'refused') {
      // The PIN is set; who can't come back by the phone alone goes on as they are.
      enterApp();
      return undefined;
    }
    const { tokens, userDetail } = login;
    session.setTokens(tokens.AccessToken, tokens.RefreshToken, tokens.IdToken, tokens.ExpiresIn);
    const obstacle = obstacleFor(userDetail);
    if (obstacle) keepOut(obstacle);
    else enterApp();
    return undefined;
  }

  return {
    sendCode,
    verify: (code: string) => (enteredEmail ? verifyEmail(code) : verifyPhone(code)),
    loginUserViaDeviceUUID,
  };
}
