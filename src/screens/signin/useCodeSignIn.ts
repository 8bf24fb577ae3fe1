import { useRef } from 'react';
import { type GraphQLFetchResult, graphQLFetcher } from '../../api/graphQLFetcher';
import { LoanStatus } from '../../constants/enums';
import { SESSION_ENDED } from '../../constants/messages';
import { clearPreviousUser } from '../../domains/auth/clearPreviousUser';
import { identifyToMarketing } from '../../domains/auth/identifyToMarketing';
import { askForNotifications } from '../../domains/signup/askForNotifications';
import { keepProvenPhone } from '../../domains/signup/beginSignUp';
import type { GraphQLFetch } from '../../hooks/useGraphQLFetch';
import { identifyUser, reportSignedInUser } from '../../identity/userIdentity';
import { cognitoSigninMutation } from '../../operations/auth';
import type { LoginUser, PrefillData, Signin } from '../../operations/authResponses';
import type { ResultOf } from '../../operations/graphql';
import { registerDevice } from '../../security/loginWithDevice';
import { useServices } from '../../services/useServices';
import { stores } from '../../stores/stores';
import { PushEvent } from '../../telemetry/PushEvent';
import { getUsername } from '../../utils/contact';
import { isTrue } from '../../utils/records';
import {
  navigateUserBasedOnUserLoanStatus,
  type Routing,
  resumeByStep,
  verifyLeftoverEmail,
} from './routeByStatus';

const withoutDashes = (record: PrefillData): PrefillData => ({
  ...record,
  ssn: record.ssn?.replaceAll('-', ''),
});

type SigninResult = GraphQLFetchResult<ResultOf<typeof cognitoSigninMutation>>;

interface CodeScreen extends Routing {
  fetch: GraphQLFetch;
  clearCode: () => void;
}

/**
 * Signs the user in with the code. Then opens the step where they left their sign-up, or the screen for their status.
 */
export function useCodeSignIn(screen: CodeScreen) {
  const { nav, t } = useServices();
  const { session, user, global } = stores;
  /**
   * The last sign-in that the backend has accepted. It accepts a code only once: if a later step fails, another attempt
   * with the same code has to continue from there.
   */
  const accepted = useRef<{ username: string; code: string; result: SigninResult }>(undefined);

  function keepPrefill(prefill: PrefillData, aliases: PrefillData | undefined) {
    user.setKycDetails({ ...withoutDashes(prefill) });
    user.setTokenizedKycDetails(aliases ? { ...aliases } : null);
  }

  /**
   * Continues the sign-up of a user whose phone number is verified, but whose identity isn't known. Returns whether it
   * did.
   */
  function resumePhoneSignUp({ dob, PrefillData: prefill, prefillDataTokenized }: Signin): boolean {
    const isWaitlistOn = session.getStatusData?.sendUsersToWaitlist === true;
    if (dob) {
      global.setMixpanelFlow('DOB Match');
      user.setDateOfBirth(dob);
      session.setPrefillError(true);
      if (isWaitlistOn) nav.replace('PreAuth', { screen: 'WaitListFullName' });
      else askForNotifications('PreAuth', 'replace');
    } else if (isWaitlistOn) nav.replace('PreAuth', { screen: 'WaitListDateOfBirth' });
    else if (!prefill) {
      global.setMixpanelFlow('DOB Match');
      nav.popToTop();
      nav.replace('PreAuth', { screen: 'DateOfBirth' });
    } else if (!prefill.email) {
      keepPrefill(prefill, prefillDataTokenized);
      askForNotifications('PreAuth', 'replace');
    } else return false;
    return true;
  }

  async function routeAccount(signin: Signin, login: LoginUser | undefined) {
    const { prefillData, prefillDataTokenized, meta, userDetail } = signin;
    if (!prefillData) return navigateUserBasedOnUserLoanStatus(undefined, screen);
    keepPrefill(prefillData, prefillDataTokenized);
    const { userLoanStatus, isTaxUser } = login ?? {};
    const hasOtherStatus =
      userLoanStatus === LoanStatus.KIVO_WAITLISTED ||
      userLoanStatus === LoanStatus.BLOCKED ||
      isTaxUser === true;
    if (hasOtherStatus) return navigateUserBasedOnUserLoanStatus(prefillData, screen);
    const step = meta?.lastOnboardedStep;
    if (resumeByStep(step, login ?? {})) return;
    if (step !== 'EmailEnterScreen') return navigateUserBasedOnUserLoanStatus(prefillData, screen);
    if (isTrue(userDetail?.emailVerified)) return navigateUserBasedOnUserLoanStatus(undefined, screen);
    return verifyLeftoverEmail(prefillData.email, screen);
  }

  return async function signIn(code: string): Promise<void> {
    const isEmail = !!session.email;
    const channel = isEmail ? 'Email' : 'Phone No';
    const { email, phoneNumber, tokenizedPhoneNumber } = session;
    const username = getUsername(email ?? phoneNumber ?? '', isEmail);
    PushEvent({
      category: 'debug',
      action: `(KA) About to call cognitoSigninMutation ${channel} Screen`,
      label: `(KA) About to call cognitoSigninMutation  ${channel} Screen`,
    });
    const variables = { input: { isEmail, username, session: session.cognitoSession, code } };
    const last = accepted.current;
    const result =
      last?.username === username && last.code === code
        ? last.result
        : await graphQLFetcher(cognitoSigninMutation, { variables, isVGS: true });
    const error = result?.isError ? result.error.message : undefined;
    const called = `(KA) CognitoSigninMutation api call succeeded ${channel} Screen` as const;
    PushEvent({ category: 'debug', action: called, label: called, additionalData: { error } });
    if (!result || result.isError) {
      if (!result) return screen.fail();
      const returned = `(KA) Returned Expired Code on Verify ${channel} Screen` as const;
      PushEvent({ category: 'returned', action: returned, label: returned, additionalData: { error } });
      return screen.fail(error);
    }

    // If the user has left this screen to sign in as somebody else, this response must not change the session.
    await screen.inFront();
    const signin = result.data?.cognitoSignin ?? {};
    const { response, prefillError } = signin;
    const tokens = response?.AuthenticationResult;
    if (signin.success || tokens) clearPreviousUser({ email, phoneNumber });
    const userDetail = signin.userDetail && {
      ...signin.userDetail,
      emailVerified: isTrue(signin.userDetail.emailVerified),
    };
    if (userDetail) reportSignedInUser(userDetail);
    if (signin.success) {
      const alias = signin.prefillDataTokenized?.phoneNumber ?? tokenizedPhoneNumber;
      if (alias) keepProvenPhone({ phoneNumber, alias });
      if (resumePhoneSignUp(signin)) return;
    }

    if (prefillError?.includes('dob mismatch'))
      session.setDobMismatchPrefillError(true, userDetail?.dob ?? '');
    else if (prefillError) session.setPrefillError(true);
    session.setSkipEmailReview(signin.skipEmailReview ?? false);

    if (!userDetail || !tokens?.AccessToken) {
      if (response?.Session) session.setCognitoSession(response.Session);
      screen.clearCode();
      return screen.fail(t.do('error.onboarding.verifyOTP.failed'));
    }
    accepted.current = { username, code, result };
    session.setTokens(tokens.AccessToken, tokens.RefreshToken, tokens.IdToken, tokens.ExpiresIn);
    user.setUserDetail(userDetail);

    const registered = await registerDevice(tokens.IdToken, 'login');
    if (!registered || registered.isError) {
      const message = registered?.error.message;
      // The same token would be refused again. The response to the code tells the user to ask for a new one.
      if (message === SESSION_ENDED) accepted.current = undefined;
      return screen.fail(message);
    }
    await screen.inFront();
    const login = registered.data?.userLogin;
    if (login?.userDetails?.tokenizePhoneNumber) {
      session.setTokenizedPhoneNumber(login.userDetails.tokenizePhoneNumber);
    }
    if (login?.userId) identifyUser(login.userId);
    await identifyToMarketing(screen.fetch, userDetail.email, login?.userId);
    if (!signin.prefillData && !login?.userDetails) return screen.fail();
    await screen.inFront();
    await routeAccount(signin, login?.userDetails ?? undefined);
  };
}
