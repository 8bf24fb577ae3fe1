import { useRef } from 'react';
import { dataOf } from '../../api/dataOf';
import { type GraphQLFetchResult, graphQLFetcher, isUnknown } from '../../api/graphQLFetcher';
import { SESSION_ENDED } from '../../constants/messages';
import { clearPreviousUser } from '../../domains/auth/clearPreviousUser';
import { signInAndProceed } from '../../domains/auth/signInAndProceed';
import { keepProvenPhone } from '../../domains/signup/beginSignUp';
import { renewUser } from '../../domains/user/renewUser';
import type { GraphQLFetch } from '../../hooks/useGraphQLFetch';
import { reportSignedInUser } from '../../identity/userIdentity';
import {
  emailOTPVerificationMutation,
  verifyEmailOtpMutation,
  verifyPhoneOTPMutation,
  verifyUpdatedPhoneOTPMutation,
} from '../../operations/signup';
import type { OtpCheck } from '../../operations/signupResponses';
import { userQuery } from '../../operations/user';
import { tryToRegisterDevice } from '../../security/loginWithDevice';
import { useServices } from '../../services/useServices';
import { stores } from '../../stores/stores';
import { submitted } from '../../telemetry/events';
import { PushEvent } from '../../telemetry/PushEvent';
import type { VerifyOTPParams } from './codeScreenParams';

interface CodeScreen {
  params: Partial<VerifyOTPParams>;
  fetch: GraphQLFetch;
  /** Shows a message. The screen stays open with the typed code. */
  fail: (message?: string) => void;
  /** Resolves when the code screen is in front, so that a response opens no screen over another one. */
  inFront: () => Promise<void>;
}

function debug(what: string, additionalData: Record<string, unknown>) {
  const action = `(KA) Test event - ${what}` as const;
  PushEvent({ category: 'debug', action, label: action, additionalData });
}

/** Checks codes for everything except the sign-in, and opens the next screen. */
export function useVerifyCode({ params, fetch, fail, inFront }: CodeScreen) {
  const { nav, t } = useServices();
  const { session, user, global } = stores;
  const { flow, type, userCurrentEmail, userCurrentPhonenumber } = params;
  const isOutcomeUnknown = useRef(false);
  /** The backend accepts a code only once. If the last step fails, another attempt repeats that step alone. */
  const acceptedCode = useRef<string>(undefined);

  const isWaitlistOn = () => session.getStatusData?.sendUsersToWaitlist === true;

  /** Returns the check if the code was right. Otherwise shows an error and returns `undefined`. */
  function acceptedCheck(
    result: GraphQLFetchResult<Record<string, OtpCheck | null>>,
    wrongCode: string,
    isReported = true,
  ): OtpCheck | undefined {
    if (!result || result.isError) {
      const error = result?.isError ? result.error.message : undefined;
      const channel = session.email ? 'Email' : 'Phone No';
      const action = `(KB) Returned Invalid Code on Verify ${channel} Screen` as const;
      if (isReported) PushEvent({ category: 'returned', action, label: action, additionalData: { error } });
      fail(error);
      return undefined;
    }
    const check = Object.values(result.data ?? {})[0];
    if (check?.success === true) return check;
    fail(t.do(wrongCode));
    return undefined;
  }

  const fetchUser = async () => {
    const result = await graphQLFetcher(userQuery, {
      token: session.idToken,
      isVGS: true,
      bypassDedup: true,
    });
    return dataOf(result)?.getUser;
  };

  /** If a response is lost, nobody knows whether the new contact was saved. Then the user's record decides. */
  async function isNewContactSaved(result: Parameters<typeof acceptedCheck>[0]): Promise<boolean> {
    isOutcomeUnknown.current ||= isUnknown(result);
    if (isOutcomeUnknown.current && (await renewUser())) {
      const { phoneNumber, email, tokenizePhoneNumber, tokenizeEmail } = user.detail ?? {};
      const recorded = [phoneNumber, email, tokenizePhoneNumber, tokenizeEmail];
      const { nonVgsData, newTokenizedPhone, newTokenizedEmail } = params;
      if (
        [nonVgsData, newTokenizedPhone, newTokenizedEmail].some(
          (contact) => contact && recorded.includes(contact),
        )
      )
        return true;
    }
    return !!acceptedCheck(result, 'error.otp.error');
  }

  /** Closes the code screen and the screen where the user typed the new contact. */
  async function returnToAccount() {
    await renewUser();
    await inFront();
    nav.popUntil(2);
  }

  async function proceed(otp: string) {
    if (isWaitlistOn()) return nav.replace('PreAuth', { screen: 'WaitListVerifyCheckingAccount' });
    acceptedCode.current = otp;
    const problem = await signInAndProceed(fetch, inFront);
    // The same token would be refused again. Checking the code with it ends the session, so the user can sign in.
    if (problem === SESSION_ENDED) acceptedCode.current = undefined;
    if (problem) fail(problem);
  }

  async function verifyPhone(otp: string, phoneNumber: string | null | undefined) {
    if (!userCurrentPhonenumber) reportSubmitted();
    if (!phoneNumber) return fail();
    const isNewPhone = flow === 'setting' && !userCurrentPhonenumber;
    const provenPhone = { phoneNumber: session.phoneNumber, alias: phoneNumber };
    const variables = { input: { phoneNumber, otp } };
    const result = isNewPhone
      ? await graphQLFetcher(verifyUpdatedPhoneOTPMutation, { variables, token: session.idToken })
      : await graphQLFetcher(verifyPhoneOTPMutation, { variables });
    if (!(isNewPhone ? await isNewContactSaved(result) : acceptedCheck(result, 'error.otp.error'))) return;
    debug('is it updatePhoneNumberCase', { isUpdatePhoneNumberCase: isNewPhone });
    if (isNewPhone) return returnToAccount();
    await inFront();
    debug('userCurrentPhonenumber', { userCurrentPhonenumber });
    if (userCurrentPhonenumber) return nav.replace('Loose', { screen: 'Email' });
    clearPreviousUser({ email: null, phoneNumber: provenPhone.phoneNumber });
    keepProvenPhone(provenPhone);
    debug('getStatusData sendUsersToWaitlist value', { sendUsersToWaitlist: isWaitlistOn() });
    if (isWaitlistOn()) return nav.replace('PreAuth', { screen: 'WaitListDateOfBirth' });
    global.setMixpanelFlow('DOB Match');
    nav.popToTop();
    nav.replace('PreAuth', { screen: 'DateOfBirth' });
  }

  async function verifyNewEmail(otp: string) {
    const email = params.newTokenizedEmail;
    if (!email) return fail();
    const result = await graphQLFetcher(verifyEmailOtpMutation, {
      variables: { input: { email, otp } },
      token: session.idToken,
    });
    if (await isNewContactSaved(result)) await returnToAccount();
  }

  /** At the end of a sign-up, the user isn't signed in yet. */
  async function verifySignUpEmail(otp: string) {
    reportSubmitted();
    const { provenPhone } = session;
    const digits = (provenPhone?.phoneNumber ?? session.phoneNumber ?? '').replaceAll('-', '');
    const phoneNumber = digits.includes('+1') ? digits : `+1${digits}`;
    const input = { email: session.email, otp, phoneNumber, autoLogin: true };
    session.setSignUpVerifyEmailLoading(true);
    const result = await graphQLFetcher(emailOTPVerificationMutation, { variables: { input } });
    session.setSignUpVerifyEmailLoading(false);
    const check = acceptedCheck(result, 'error.onboarding.verifyOTP.failed');
    if (!check) return;
    await inFront();
    const tokens = check.loginResponse?.AuthenticationResult;
    if (tokens) {
      session.setTokens(tokens.AccessToken, tokens.RefreshToken, tokens.IdToken, tokens.ExpiresIn);
      await tryToRegisterDevice(tokens.IdToken, 'login');
      await inFront();
    }
    await proceed(otp);
  }

  async function verifySignedInEmail(otp: string) {
    const email = userCurrentEmail ?? session.email;
    const result = await fetch(verifyEmailOtpMutation, { variables: { input: { email, otp } } });
    if (!acceptedCheck(result, 'error.onboarding.verifyOTP.failed', false)) return;
    const record = user.detail?.isKycCompleted ? undefined : await fetchUser();
    await inFront();
    if (record) {
      if (flow === 'verify_identity') reportSignedInUser(record);
      if (record.kycCheck === 'failed') {
        return nav.replace('Loose', {
          screen: 'Feedbacks',
          params: { screen: 'AccountTemporarilyBlocked' },
        });
      }
    }
    if (userCurrentEmail) {
      const next = { flow: 'setting', bypassVGS: true } as const;
      return nav.replace('Loose', { screen: 'PhoneNumber', params: next });
    }
    await proceed(otp);
  }

  return function verify(otp: string): Promise<void> {
    if (otp === acceptedCode.current) return proceed(otp);
    if (flow === 'onboarding') return verifyPhone(otp, session.tokenizedPhoneNumber);
    if (flow === 'setting' && type !== 'email') {
      return verifyPhone(otp, params.userCurrentTokenizePhonenumber ?? params.newTokenizedPhone);
    }
    if (flow === 'setting') return userCurrentEmail ? verifySignedInEmail(otp) : verifyNewEmail(otp);
    return session.idToken ? verifySignedInEmail(otp) : verifySignUpEmail(otp);
  };
}

function reportSubmitted() {
  const action = '(KA) Verification OTP Submitted';
  submitted(action);
}
