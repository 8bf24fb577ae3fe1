import { useRef } from 'react';
import { dataOf } from '../../api/dataOf';
import { type GraphQLFetchResult, graphQLFetcher, isUnknown } from '../../api/graphQLFetcher';
import { forgetLastPerson } from '../../domains/auth/forgetLastPerson';
import { signInAndProceed } from '../../domains/auth/signInAndProceed';
import { keepProvenPhone } from '../../domains/signup/beginSignUp';
import { renewUser } from '../../domains/user/renewUser';
import type { GraphQLFetch } from '../../hooks/useGraphQLFetch';
import {
  setCrashlyticsAttributes,
  setUserDistinctIDToMixpanel,
  setUserSentry,
} from '../../identity/userIdentity';
import type { OtpCheck } from '../../operations/answers';
import { userQuery } from '../../operations/shared';
import {
  emailOTPVerificationMutation,
  verifyEmailOtpMutation,
  verifyPhoneOTPMutation,
  verifyUpdatedPhoneOTPMutation,
} from '../../operations/signup';
import { useServices } from '../../services/useServices';
import { stores } from '../../stores/stores';
import { submitted } from '../../telemetry/events';
import { PushEvent } from '../../telemetry/PushEvent';
import type { VerifyOTPParams } from './codeScreenParams';

interface CodeScreen {
  params: Partial<VerifyOTPParams>;
  fetch: GraphQLFetch;
  /** Shows a message; the person stays with the code in the boxes. */
  fail: (message?: string) => void;
  /** An answer must not lead on over a page that was opened meanwhile. */
  inFront: () => Promise<void>;
}

function debug(what: string, additionalData: Record<string, unknown>) {
  const action = `(KA) Test event - ${what}` as const;
  PushEvent({ category: 'debug', action, label: action, additionalData });
}

/** Checks a code that was sent for anything but a sign-in, and goes on from there. */
export function useVerifyCode({ params, fetch, fail, inFront }: CodeScreen) {
  const { nav, t } = useServices();
  const { session, user, global } = stores;
  const { flow, type, userCurrentEmail, userCurrentPhonenumber } = params;
  const isInDoubt = useRef(false);

  const isWaitlistOn = () => session.getStatusData?.sendUsersToWaitlist === true;

  /** The outcome of a check: true, or the message that was shown in its place. */
  function isAccepted(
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

  const freshUser = async () => {
    const answer = await graphQLFetcher(userQuery, {
      token: session.idToken,
      isVGS: true,
      bypassDedup: true,
    });
    return dataOf(answer)?.getUser;
  };

  /** A new contact counts as soon as the record shows it, also when nobody heard that its code was right. */
  async function isNewContactTaken(result: Parameters<typeof isAccepted>[0]): Promise<boolean> {
    isInDoubt.current ||= isUnknown(result);
    if (isInDoubt.current && (await renewUser())) {
      const { phoneNumber, email, tokenizePhoneNumber, tokenizeEmail } = user.detail ?? {};
      const recorded = [phoneNumber, email, tokenizePhoneNumber, tokenizeEmail];
      const { nonVgsData, newTokenizedPhone, newTokenizedEmail } = params;
      if (
        [nonVgsData, newTokenizedPhone, newTokenizedEmail].some((given) => given && recorded.includes(given))
      )
        return true;
    }
    return !!isAccepted(result, 'error.otp.error');
  }

  /** Back to the account page, past the page of the new contact and the one of its code. */
  async function returnToAccount() {
    await renewUser();
    await inFront();
    nav.popUntil(2);
  }

  async function proceed() {
    const problem = await signInAndProceed(fetch, inFront);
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
    if (!(isNewPhone ? await isNewContactTaken(result) : isAccepted(result, 'error.otp.error'))) return;
    debug('is it updatePhoneNumberCase', { isUpdatePhoneNumberCase: isNewPhone });
    if (isNewPhone) return returnToAccount();
    await inFront();
    debug('userCurrentPhonenumber', { userCurrentPhonenumber });
    if (userCurrentPhonenumber) return nav.replace('Loose', { screen: 'Email' });
    forgetLastPerson({ email: null, phoneNumber: provenPhone.phoneNumber });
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
    if (await isNewContactTaken(result)) await returnToAccount();
  }

  /** The last step of a sign-up that has no session yet. */
  async function verifySignUpEmail(otp: string) {
    reportSubmitted();
    const { provenPhone } = session;
    const digits = (provenPhone?.phoneNumber ?? session.phoneNumber ?? '').replaceAll('-', '');
    const phoneNumber = digits.includes('+1') ? digits : `+1${digits}`;
    const input = { email: session.email, otp, phoneNumber, autoLogin: true };
    session.setSignUpVerifyEmailLoading(true);
    const result = await graphQLFetcher(emailOTPVerificationMutation, { variables: { input } });
    session.setSignUpVerifyEmailLoading(false);
    const check = isAccepted(result, 'error.onboarding.verifyOTP.failed');
    if (!check) return;
    await inFront();
    const tokens = check.loginResponse?.AuthenticationResult;
    if (tokens) session.setTokens(tokens.AccessToken, tokens.RefreshToken, tokens.IdToken, tokens.ExpiresIn);
    if (isWaitlistOn()) return nav.replace('PreAuth', { screen: 'WaitListVerifyCheckingAccount' });
    await proceed();
  }

  async function verifySignedInEmail(otp: string) {
    const email = userCurrentEmail ?? session.email;
    const result = await fetch(verifyEmailOtpMutation, { variables: { input: { email, otp } } });
    if (!isAccepted(result, 'error.onboarding.verifyOTP.failed', false)) return;
    const record = user.detail?.isKycCompleted ? undefined : await freshUser();
    await inFront();
    if (record) {
      if (flow === 'verify_identity' && record.userId) {
        setCrashlyticsAttributes(record);
        setUserSentry({ id: record.userId, email: record.email });
        setUserDistinctIDToMixpanel(record).catch(() => undefined);
      }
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
    if (isWaitlistOn()) return nav.replace('PreAuth', { screen: 'WaitListVerifyCheckingAccount' });
    await proceed();
  }

  return function verify(otp: string): Promise<void> {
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
