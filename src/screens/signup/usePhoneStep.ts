import { useState } from 'react';
import { graphQLFetcher } from '../../api/graphQLFetcher';
import type { ParamsOf } from '../../constants/routes';
import { tokenizer } from '../../domains/auth/tokenizer';
import { beginSignUp } from '../../domains/signup/beginSignUp';
import { useLater } from '../../hooks/useLater';
import { cognitoSigninCodeMutation, sendPhoneOTPMutation } from '../../operations/auth';
import { userQuery } from '../../operations/shared';
import { existingEmailPhoneQuery, savePhoneAndSendOtpMutation } from '../../operations/signup';
import { problemIn } from '../../services/problemIn';
import { useServices } from '../../services/useServices';
import { watchPerson } from '../../stores/session';
import { stores } from '../../stores/stores';

/** What is done with a phone number once the vault has given its alias. The outcome is a message to show, or none. */
export function usePhoneStep(isSetting: boolean, newEmail?: string) {
  const { nav, t } = useServices();
  const { later, inFront } = useLater();
  const { session } = stores;
  const [isLoading, setIsLoading] = useState(false);
  const [error, setError] = useState<string>();

  const openCode = (params: ParamsOf<'VerifyOTP'>) =>
    later(() => nav.push('Loose', { screen: 'VerifyOTP', params }));

  /** The number has an account: its owner signs in. */
  async function signIn(username: string, alias: string): Promise<string | undefined> {
    const isSameUser = watchPerson();
    const input = { username, isEmail: false };
    const answer = await graphQLFetcher(cognitoSigninCodeMutation, { variables: { input } });
    // Another number may have been sent since from a new page.
    await inFront();
    if (!isSameUser()) return undefined;
    const problem = problemIn(answer);
    if (!answer || answer.isError) return problem;
    const { success, Session, ChallengeParameters, userLoanStatus } = answer.data?.cognitoSigninCode ?? {};
    const challenged = ChallengeParameters?.USERNAME;
    if (!success && !(Session && challenged)) return t.do('error.fallback.network');
    session.setIsCodeAsked(true);
    // The code answers for the e-mail as long as there is one.
    session.setEmail(null);
    session.setPhoneNumber(username);
    session.setTokenizedPhoneNumber(alias);
    session.setCognitoSession(Session ?? null);
    session.setCognitoChallengeUsername(challenged ?? null);
    openCode({ flow: 'login', type: 'phone', isVGS: true, userLoanStatus });
    return undefined;
  }

  async function signUp(phoneNumber: string): Promise<string | undefined> {
    const isSameUser = watchPerson();
    const email = newEmail && (await tokenizer({ email: newEmail }))?.email;
    if (newEmail && !email) return t.do('error.fallback.network');
    const input = { phoneNumber, ...(email && { email }) };
    const answer = await graphQLFetcher(savePhoneAndSendOtpMutation, { variables: { input }, isVGS: true });
    await inFront();
    if (!isSameUser()) return undefined;
    if (!answer || answer.isError) return problemIn(answer);
    const saved = answer.data?.savePhoneAndSendOtp ?? {};
    const number = saved.phoneNumber;
    if (saved.phoneFound && number) return signIn(number, phoneNumber);
    if (saved.blocked) return t.do('error.onboarding.signUpPhone.blocked');
    if (!number) return t.do('error.fallback.technical');
    beginSignUp(number, phoneNumber);
    openCode({ flow: 'onboarding', isVGS: true, type: 'phone', userLoanStatus: 'new' });
    return undefined;
  }

  /** The new number of somebody who is signed in. */
  async function change(phone: string): Promise<string | undefined> {
    const own = await graphQLFetcher(userQuery, { token: session.idToken, isVGS: true, bypassDedup: true });
    if (!own || own.isError) return problemIn(own);
    if (own.data?.getUser?.tokenizePhoneNumber === phone) return t.do('error.validation.samePhoneNumber');
    const found = await graphQLFetcher(existingEmailPhoneQuery, { variables: { input: { phone } } });
    if (!found || found.isError) return problemIn(found);
    const { phoneFound, blocked } = found.data?.checkExistingEmailPhone ?? {};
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

  /** `getAlias` gives the message to show when there is no alias; then no call is made. */
  async function submit(getAlias: () => Promise<{ alias: string } | { problem: string }>): Promise<void> {
    setError(undefined);
    if (!isSetting) session.setPhoneNumber(null);
    setIsLoading(true);
    const got = await getAlias();
    const problem = 'problem' in got ? got.problem : await (isSetting ? change : signUp)(got.alias);
    setIsLoading(false);
    setError(problem);
  }

  return { isLoading, error, submit };
}
