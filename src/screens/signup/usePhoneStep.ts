import { useState } from 'react';
import { graphQLFetcher } from '../../api/graphQLFetcher';
import type { ParamsOf } from '../../constants/routes';
import { tokenizer } from '../../domains/auth/tokenizer';
import { beginSignUp } from '../../domains/signup/beginSignUp';
import { useLater } from '../../hooks/useLater';
import { cognitoSigninCodeMutation, sendPhoneOTPMutation } from '../../operations/auth';
import { existingEmailPhoneQuery, savePhoneAndSendOtpMutation } from '../../operations/signup';
import { userQuery } from '../../operations/user';
import { problemIn } from '../../services/problemIn';
import { useServices } from '../../services/useServices';
import { watchUser } from '../../stores/session';
import { stores } from '../../stores/stores';

/**
 * Signs up or signs in with a phone number, or changes the user's number. These functions return the message to show if
 * they fail.
 */
export function usePhoneStep(isSetting: boolean, newEmail?: string) {
  const { nav, t } = useServices();
  const { later, inFront } = useLater();
  const { session } = stores;
  const [isLoading, setIsLoading] = useState(false);
  const [error, setError] = useState<string>();

  const openCode = (params: ParamsOf<'VerifyOTP'>) =>
    later(() => nav.push('Loose', { screen: 'VerifyOTP', params }));

  /** The number has an account already. */
  async function signIn(username: string, alias: string): Promise<string | undefined> {
    const isSameUser = watchUser();
    const input = { username, isEmail: false };
    const result = await graphQLFetcher(cognitoSigninCodeMutation, { variables: { input } });
    // If the user has left this screen, they may have entered another number. This response must not replace its data.
    await inFront();
    if (!isSameUser()) return undefined;
    const problem = problemIn(result);
    if (!result || result.isError) return problem;
    const { success, Session, ChallengeParameters, userLoanStatus } = result.data?.cognitoSigninCode ?? {};
    const challenged = ChallengeParameters?.USERNAME;
    if (!success && !(Session && challenged)) return t.do('error.fallback.network');
    session.setIsCodeAsked(true);
    // The code is checked for the email as long as the session has one.
    session.setEmail(null);
    session.setPhoneNumber(username);
    session.setTokenizedPhoneNumber(alias);
    session.setCognitoSession(Session ?? null);
    session.setCognitoChallengeUsername(challenged ?? null);
    openCode({ flow: 'login', type: 'phone', isVGS: true, userLoanStatus });
    return undefined;
  }

  async function signUp(phoneNumber: string): Promise<string | undefined> {
    const isSameUser = watchUser();
    const email = newEmail && (await tokenizer({ email: newEmail }))?.email;
    if (newEmail && !email) return t.do('error.fallback.network');
    const input = { phoneNumber, ...(email && { email }) };
    const result = await graphQLFetcher(savePhoneAndSendOtpMutation, { variables: { input }, isVGS: true });
    await inFront();
    if (!isSameUser()) return undefined;
    if (!result || result.isError) return problemIn(result);
    const saved = result.data?.savePhoneAndSendOtp ?? {};
    const number = saved.phoneNumber;
    if (saved.phoneFound && number) return signIn(number, phoneNumber);
    if (saved.blocked) return t.do('error.onboarding.signUpPhone.blocked');
    if (!number) return t.do('error.fallback.technical');
    beginSignUp(number, phoneNumber);
    openCode({ flow: 'onboarding', isVGS: true, type: 'phone', userLoanStatus: 'new' });
    return undefined;
  }

  /** Changes the phone number of a user who is signed in. */
  async function change(phone: string): Promise<string | undefined> {
    const current = await graphQLFetcher(userQuery, {
      token: session.idToken,
      isVGS: true,
      bypassDedup: true,
    });
    if (!current || current.isError) return problemIn(current);
    if (current.data?.getUser?.tokenizePhoneNumber === phone) return t.do('error.validation.samePhoneNumber');
    const existing = await graphQLFetcher(existingEmailPhoneQuery, { variables: { input: { phone } } });
    if (!existing || existing.isError) return problemIn(existing);
    const { phoneFound, blocked } = existing.data?.checkExistingEmailPhone ?? {};
    if (phoneFound) return t.do('error.validation.alreadyKivoPhoneNumber');
    if (blocked) return t.do('error.onboarding.signUpPhone.blocked');
    const input = { phoneNumber: phone };
    const sent = await graphQLFetcher(sendPhoneOTPMutation, { variables: { input } });
    if (!sent || sent.isError) return problemIn(sent);
    const { success, phoneNumber: nonVgsData } = sent.data?.sendOTPtoPhone ?? {};
    if (!success) return t.do('error.otp.send');
    openCode({ flow: 'setting', isVGS: true, type: 'phone', newTokenizedPhone: phone, nonVgsData });
    return undefined;
  }

  /** If `getAlias` returns a problem, it is shown and no request is sent. */
  async function submit(getAlias: () => Promise<{ alias: string } | { problem: string }>): Promise<void> {
    setError(undefined);
    if (!isSetting) session.setPhoneNumber(null);
    setIsLoading(true);
    const result = await getAlias();
    const problem = 'problem' in result ? result.problem : await (isSetting ? change : signUp)(result.alias);
    setIsLoading(false);
    setError(problem);
  }

  return { isLoading, error, submit };
}
