import { useState } from 'react';
import { graphQLFetcher } from '../../api/graphQLFetcher';
import type { ParamsOf } from '../../constants/routes';
import { phoneAlias } from '../../domains/auth/tokenizer';
import { beginSignUp } from '../../domains/signup/beginSignUp';
import { useLater } from '../../hooks/useLater';
import type { SigninCode } from '../../operations/answers';
import { cognitoSigninCodeMutation } from '../../operations/auth';
import { savePhoneAndSendOtpMutation } from '../../operations/signup';
import { useServices } from '../../services/useServices';
import { stores } from '../../stores/stores';
import { submitted } from '../../telemetry/events';
import { getUsername, getValidPhoneNumber } from '../../utils/contact';
import { isEmailAddress } from '../../utils/isEmailAddress';

const PHONE_LENGTH = 12;

/** The backend knows nobody by this e-mail or phone. */
export const isNoAccount = (message?: string): boolean =>
  !!message && (message.includes('account yet.') || message.includes('User does not exist.'));

type Way = 'login' | 'onboarding';

/** Asks for a sign-in code. A phone number that nobody has yet starts a sign-up instead. */
export function useSignIn(entry: string, isEmail: boolean) {
  const { nav, t } = useServices();
  const { later, inFront } = useLater();
  const { session } = stores;
  const [isLoading, setIsLoading] = useState(false);
  const [errorMessage, setErrorMessage] = useState<string>();

  function openCode(flow: Way, params: ParamsOf<'VerifyOTP'>) {
    const type = isEmail ? 'email' : 'phone';
    later(() => nav.push('Loose', { screen: 'VerifyOTP', params: { flow, type, ...params } }));
  }

  /**
   * The session keeps the alias of the phone that signs in, never that of whoever was here before. Whoever has left the
   * page may have asked for another code since: the answer to this one must not take its place.
   */
  async function askForCode(username: string, byEmail: boolean) {
    const alias = byEmail ? undefined : await phoneAlias(username);
    if (!byEmail && !alias) return undefined;
    await inFront();
    session.setTokenizedPhoneNumber(alias ?? null);
    const variables = { input: { username, isEmail: byEmail } };
    const answer = await graphQLFetcher(cognitoSigninCodeMutation, { variables });
    await inFront();
    return answer;
  }

  /**
   * Keeps who is signing in, and the challenge that the code will answer: a new code for the same person can come without
   * one, and then answers the one before. False when no code was sent.
   */
  function keepChallenge(answer: SigninCode | null | undefined, contact: string, isResend = false): boolean {
    const username = answer?.ChallengeParameters?.USERNAME;
    const challenge = answer?.Session;
    if (!answer?.success && !(username && challenge)) return false;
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
    const answer = await graphQLFetcher(savePhoneAndSendOtpMutation, { variables, isVGS: true });
    await inFront();
    if (!answer) return fallback();
    if (answer.isError) return answer.error.message ?? fallback();
    const saved = answer.data?.savePhoneAndSendOtp;
    if (saved?.phoneFound && saved.phoneNumber) return signInAfterAll(saved.phoneNumber);
    if (saved?.blocked) return t.do('error.onboarding.signUpPhone.blocked');
    beginSignUp(saved?.phoneNumber ?? entry, alias);
    submitted('(KA) Clicked Send Code on Welcome Screen');
    openCode('onboarding', { isVGS: true, userLoanStatus: 'new' });
    return undefined;
  }

  /** The number has an account, though the identity service didn't know it at first. */
  async function signInAfterAll(phoneNumber: string): Promise<string | undefined> {
    setErrorMessage(t.do('error.onboarding.signUpPhone.exists'));
    const answer = await askForCode(phoneNumber, false);
    if (!answer) return fallback();
    if (answer.isError) return answer.error.message ?? fallback();
    const code = answer.data?.cognitoSigninCode;
    if (!keepChallenge(code, phoneNumber)) return fallback();
    openCode('login', { userLoanStatus: code?.userLoanStatus });
    return t.do('error.onboarding.signUpPhone.exists');
  }

  async function requestCode(isResend: boolean): Promise<string | undefined> {
    const answer = await askForCode(getUsername(entry, isEmail), isEmail);
    if (!answer) return fallback();
    if (answer.isError) {
      const message = answer.error.message ?? fallback();
      return !isEmail && isNoAccount(message) && !isResend ? signUp() : message;
    }
    const code = answer.data?.cognitoSigninCode;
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

/** As typed (NNN-NNN-NNNN), or as the session keeps a number it got from the backend. */
const isPhone = (text: string) =>
  (text.length === PHONE_LENGTH || text.startsWith('+1')) && getValidPhoneNumber(text) !== null;
