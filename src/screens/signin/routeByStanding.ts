import { graphQLFetcher } from '../../api/graphQLFetcher';
import { LoanStatus } from '../../constants/enums';
import { navigateToWaitListFlow } from '../../domains/auth/navigateToWaitListFlow';
import { isRefused } from '../../domains/auth/phoneLogin';
import { askForNotifications } from '../../domains/signup/askForNotifications';
import {
  setCrashlyticsAttributes,
  setUserDistinctIDToMixpanel,
  setUserSentry,
} from '../../identity/userIdentity';
import type { LoginUser, PrefillData } from '../../operations/answers';
import { sendOTPtoEmailMutation } from '../../operations/auth';
import { type UserDetail, userQuery } from '../../operations/shared';
import { attribution } from '../../platform/attribution';
import { openHeldLink } from '../../push/heldLink';
import { services } from '../../services/services';
import { stores } from '../../stores/stores';
import { isQualifiedSubscriber } from '../../stores/subscription';
import { isTrue } from '../../utils/records';

const LOGIN_EVENT_MS = 1000;
/** How often a record that stays pending after a passed check of the phone is read again. */
const MAX_CHECKS = 2;

export interface Routing {
  deviceCheckHandler: (retry: boolean) => Promise<boolean>;
  /** Shows a message on the code screen, where the person then stays. */
  fail: (message?: string) => void;
  /** An answer must not lead on over a page that was opened meanwhile. */
  inFront: () => Promise<void>;
}

const { nav } = services;

// Every way on takes the place of the code page: nobody goes back to a code that is used up.

const openResult = (screen: 'Sorry' | 'KYCVerificationPending') =>
  nav.replace('Loose', { screen: 'Feedbacks', params: { screen } });

const resumeIdentity = (activePageValue: number, dontSkipSSN?: boolean) =>
  nav.replace('Loose', { screen: 'VerifyIdentity', params: { activePageValue, dontSkipSSN } });

const isWaitlistOn = () => stores.session.getStatusData?.sendUsersToWaitlist === true;

const belongsToWaitlist = (record: LoginUser) =>
  isWaitlistOn() && record.userLoanStatus === LoanStatus.SIGN_UP && record.checkingAccountsLinked === 0;

/** Opens the sign-up where it was broken off. False when the step doesn't say where. */
export function resumeByStep(step: string | undefined, record: LoginUser): boolean {
  if (step === 'dobScreen_web') nav.replace('Loose', { screen: 'VerifyAddress' });
  else if (step === 'dobScreen' && belongsToWaitlist(record)) navigateToWaitListFlow(record, 'replace');
  else if (step === 'dobScreen') resumeIdentity(0);
  else if (step === 'nameScreen') resumeIdentity(1);
  else if (step === 'addressScreen') resumeIdentity(3);
  else return false;
  return true;
}

/** Sends a code to an e-mail that a sign-up never got to verify, and opens the screen for it. */
export async function verifyLeftoverEmail(
  email: string | null | undefined,
  { fail, inFront }: Routing,
): Promise<void> {
  const { session } = stores;
  const answer = await graphQLFetcher(sendOTPtoEmailMutation, { variables: { input: { email } } });
  if (!answer || answer.isError) return fail(answer?.error.message);
  await inFront();
  session.setIsEmailVerifyOTPDroppedOffUser(true);
  session.setEmail(email ?? null);
  nav.replace('Loose', {
    screen: 'VerifyOTP',
    params: { flow: 'verify_identity', isVGS: true, type: 'email' },
  });
}

function identify(record: UserDetail) {
  if (!record.userId) return;
  setCrashlyticsAttributes(record);
  setUserSentry({ id: record.userId, email: record.email });
  setUserDistinctIDToMixpanel(record).catch(() => undefined);
  setTimeout(() => attribution.logEvent('fe_login'), LOGIN_EVENT_MS);
}

/** In good standing: into the app, or to the one thing still missing. */
function letIn(record: UserDetail) {
  const { session } = stores;
  const { checkingAccountsLinked } = record;
  session.setIsAuthenticated(true);
  if ((checkingAccountsLinked ?? 0) > 0 || isQualifiedSubscriber(record)) {
    nav.replace('App');
  } else {
    if (checkingAccountsLinked === 0) session.setIsNoCheckingAccountsWithULSNot3(true);
    nav.restart('Loose', { screen: 'KycSuccess' });
  }
  openHeldLink();
}

function finish(record: UserDetail) {
  const { userLoanStatus, userAccountStatus, kycCheck } = record;
  if (userLoanStatus === LoanStatus.BLOCKED) {
    if (userAccountStatus === 'deactivated') nav.replace('Loose', { screen: 'RestoreAccount' });
    else openResult('Sorry');
  } else if (isRefused(kycCheck)) openResult('Sorry');
  else if (userLoanStatus === LoanStatus.KIVO_WAITLISTED || belongsToWaitlist(asLogin(record))) {
    navigateToWaitListFlow(asLogin(record), 'replace');
  } else letIn(record);
}

const asLogin = ({
  userLoanStatus,
  checkingAccountsLinked,
  checkingAccountsPreLinked,
}: UserDetail): LoginUser => ({
  userLoanStatus: userLoanStatus ?? undefined,
  checkingAccountsLinked: checkingAccountsLinked ?? undefined,
  checkingAccountsPreLinked: checkingAccountsPreLinked ?? undefined,
});

/** Identity data is complete up to its last step: what is still missing? */
async function finishSignUp(record: UserDetail, routing: Routing) {
  const { session } = stores;
  const { dob, address1, city, state, zipCode, idDoc, emailVerified, email } = record;
  if (!dob) {
    session.setDobMismatchPrefillError(true, '');
    session.setTokenizedPhoneNumber(record.tokenizePhoneNumber);
    nav.replace('PreAuth', { screen: 'DateOfBirth', params: { isDobNull: true } });
  } else if (!address1 || !city || !state || !zipCode || !idDoc) resumeIdentity(0, !idDoc || undefined);
  else if (!isTrue(emailVerified)) await verifyLeftoverEmail(email, routing);
  else finish(record);
}

async function routeUnfinished(record: UserDetail, prefill: PrefillData | undefined, routing: Routing) {
  const { session, global } = stores;
  const { userLoanStatus, userAccountStatus } = record;
  if (userLoanStatus === LoanStatus.KIVO_WAITLISTED) {
    if (isTrue(record.emailVerified)) return navigateToWaitListFlow(asLogin(record), 'replace');
    const { email: unVerifiedEmail, firstName, middleName, lastName } = record;
    const params = { isNotEmailVerified: true, unVerifiedEmail, firstName, middleName, lastName };
    return nav.replace('PreAuth', { screen: 'WaitListEmail', params });
  }
  if (isWaitlistOn() && userLoanStatus === LoanStatus.BLOCKED) {
    if (userAccountStatus === 'deactivated') return nav.replace('Loose', { screen: 'RestoreAccount' });
    if (userAccountStatus === 'blocked') return openResult('Sorry');
  }
  if (session.dobMismatchPrefillError) {
    global.setMixpanelFlow('DOB MMatch');
    session.setTokenizedPhoneNumber(record.tokenizePhoneNumber);
    return nav.replace('PreAuth', { screen: 'DateOfBirth', params: { isReviewDob: true } });
  }
  if (session.prefillError) return askForNotifications('Loose', 'replace');
  if (prefill) {
    return belongsToWaitlist(asLogin(record))
      ? navigateToWaitListFlow(asLogin(record), 'replace')
      : askForNotifications('Loose', 'replace');
  }
  const step = record.meta?.lastOnboardedStep;
  if (step === 'EmailEnterScreen') return finishSignUp(record, routing);
  if (!resumeByStep(step, {})) askForNotifications('Loose', 'replace');
}

/** Reads the person's record anew and opens what their standing with the service calls for. */
export async function navigateUserBasedOnUserLoanStatus(
  prefill: PrefillData | undefined,
  routing: Routing,
  checks = 0,
): Promise<void> {
  const { session, user } = stores;
  const answer = await graphQLFetcher(userQuery, { token: session.idToken, isVGS: true, bypassDedup: true });
  if (answer?.isError) return routing.fail(answer.error.message);
  const record = answer?.data?.getUser;
  // No record is a failure, never somebody without a history.
  if (!record) return routing.fail();
  await routing.inFront();
  user.setUserDetail(record);
  if (checks === 0) identify(record);
  if (!record.isKycCompleted) return routeUnfinished(record, prefill, routing);

  const { userLoanStatus, kycCheck, userAccountStatus, sardineStatus } = record;
  if (userLoanStatus === LoanStatus.BLOCKED && kycCheck !== 'qualified') {
    if (userAccountStatus === 'deactivated') return nav.replace('Loose', { screen: 'RestoreAccount' });
    return kycCheck === 'blocked' ? openResult('Sorry') : askForNotifications('Loose', 'replace');
  }
  if (kycCheck === 'pending') {
    if (isWaitlistOn() && userLoanStatus === LoanStatus.KIVO_WAITLISTED)
      return navigateToWaitListFlow(asLogin(record), 'replace');
    const mayPass = sardineStatus === 'pending' && checks < MAX_CHECKS;
    if (mayPass && (await routing.deviceCheckHandler(true))) {
      return navigateUserBasedOnUserLoanStatus(prefill, routing, checks + 1);
    }
    return openResult('KYCVerificationPending');
  }
  finish(record);
}
