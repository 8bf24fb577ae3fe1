import { useState } from 'react';
import { graphQLFetcher } from '../../api/graphQLFetcher';
import type { ParamsOf } from '../../constants/routes';
import { phoneAlias } from '../../domains/auth/tokenizer';
import { beginSignUp } from '../../domains/signup/beginSignUp';
import { useLater } from '../../hooks/useLater';
import { cognitoSigninCodeMutation } from '../../operations/auth';
import type { SigninCode } from '../../operations/authResponses';
import { savePhoneAndSendOtpMutation } from '../../operations/signup';
import { useServices } from '../../services/useServices';
import { stores } from '../../stores/stores';
import { submitted } from '../../telemetry/events';
import { getUsername, getValidPhoneNumber } from '../../utils/contact';
import { isEmailAddress } from '../../utils/isEmailAddress';

const PHONE_LENGTH = 12;

/** Whether the error means that no account has this email or phone number. */
export const isNoAccount = (message?: string): boolean =>
  !!message && (message.includes('account yet.') || message.includes('User does not exist.'));

type Flow = 'login' | 'onboarding';

/** Requests a code to sign in. If no account has the phone number, this starts a sign-up instead. */
export function useSignIn(entry: string, isEmail: boolean) {
  const { nav, t } = useServices();
  const { later, inFront } = useLater();
  const { session } = stores;
  const [isLoading, setIsLoading] = useState(false);
  const [errorMessage, setErrorMessage] = useState<string>();

  function openCode(flow: Flow, params: ParamsOf<'VerifyOTP'>) {
    const type = isEmail ? 'email' : 'phone';
    later(() => nav.push('Loose', { screen: 'VerifyOTP', params: { flow, type, ...params } }));
  }

  /**
   * Requests a code and saves the phone number's alias, or removes the alias of the last user. If the user has left
   * this screen, they may have requested another code since, so this response must not replace its data.
   */
  async function askForCode(username: string, byEmail: boolean) {
    const alias = byEmail ? undefined : await phoneAlias(username);
    if (!byEmail && !alias) return undefined;
    await inFront();
    session.setTokenizedPhoneNumber(alias ?? null);
    const variables = { input: { username, isEmail: byEmail } };
    const result = await graphQLFetcher(cognitoSigninCodeMutation, { variables });
    await inFront();
    return result;
  }

  /**
   * Saves who signs in, and the challenge that the code answers. A resent code can come without a challenge: it then
   * answers the previous one. Returns false if no code was sent.
   */
  function keepChallenge(sent: SigninCode | null | undefined, contact: string, isResend = false): boolean {
    const username = sent?.ChallengeParameters?.USERNAME;
    const challenge = sent?.Session;
    if (!sent?.success && !(username && challenge)) return false;
    session.setIsCodeAsked(true);
    session.setEmail(isEmail ? contact : null);
    session.setPhoneNumber(isEmail ? null : contact);
    if (isResend && !challenge) return true;
    session.setCognitoSession(challenge ?? null);
    session.setCognitoChallengeUsername(username ?? null);
    return true;
  }

  const fallback = () => t.do('error.fallback.network');

  async function signUp(): Promise<string | undefined> {
    const alias = session.tokenizedPhoneNumber;
    if (!alias) return fallback();
    const variables = { input: { phoneNumber: alias } };
    const result = await graphQLFetcher(savePhoneAndSendOtpMutation, { variables, isVGS: true });
    await inFront();
    if (!result) return fallback();
    if (result.isError) return result.error.message ?? fallback();
    const saved = result.data?.savePhoneAndSendOtp;
    if (saved?.phoneFound && saved.phoneNumber) return signInInstead(saved.phoneNumber);
    if (saved?.blocked) return t.do('error.onboarding.signUpPhone.blocked');
    beginSignUp(saved?.phoneNumber ?? entry, alias);
    submitted('(KA) Clicked Send Code on Welcome Screen');
    openCode('onboarding', { isVGS: true, userLoanStatus: 'new' });
    return undefined;
  }

  /** The identity service didn't find the phone number at first, but it has an account. */
  async function signInInstead(phoneNumber: string): Promise<string | undefined> {
    setErrorMessage(t.do('error.onboarding.signUpPhone.exists'));
    const result = await askForCode(phoneNumber, false);
    if (!result) return fallback();
    if (result.isError) return result.error.message ?? fallback();
    const code = result.data?.cognitoSigninCode;
    if (!keepChallenge(code, phoneNumber)) return fallback();
    openCode('login', { userLoanStatus: code?.userLoanStatus });
    return t.do('error.onboarding.signUpPhone.exists');
  }

  async function requestCode(isResend: boolean): Promise<string | undefined> {
    const result = await askForCode(getUsername(entry, isEmail), isEmail);
    if (!result) return fallback();
    if (result.isError) {
      const message = result.error.message ?? fallback();
      return !isEmail && isNoAccount(message) && !isResend ? signUp() : message;
    }
    const code = result.data?.cognitoSigninCode;
    if (!keepChallenge(code, entry, isResend)) return fallback();
    if (code?.success) submitted('(KA) OTP Sent');
    if (!isResend) openCode('login', { isVGS: !code?.success, userLoanStatus: code?.userLoanStatus });
    return undefined;
  }

  async function initiateSignIn(isResend = false) {
    if (!entry.trim() || isLoading) return;
    setErrorMessage(undefined);
    if (isEmail ? !isEmailAddress(entry) : !isPhone(entry)) {
      return setErrorMessage(t.do(`error.validation.${isEmail ? 'email' : 'phoneNumber'}`));
    }
    session.setIsEmailVerifyOTPDroppedOffUser(false);
    setIsLoading(true);
    setErrorMessage(await requestCode(isResend));
    setIsLoading(false);
  }

  return { isLoading, errorMessage, initiateSignIn };
}

/** Accepts the format of the text field (NNN-NNN-NNNN), and the backend's, which starts with +1. */
const isPhone = (text: string) =>
  (text.length === PHONE_LENGTH || text.startsWith('+1')) && getValidPhoneNumber(text) !== null;
