import { checkSuccess } from '../../api/checkSuccess';
import { graphQLFetcher } from '../../api/graphQLFetcher';
import { LoanStatus } from '../../constants/enums';
import { isRefused } from '../../domains/auth/accountAccess';
import { navigateToWaitListFlow } from '../../domains/auth/navigateToWaitListFlow';
import { askForNotifications } from '../../domains/signup/askForNotifications';
import { reportSignedInUser } from '../../identity/userIdentity';
import { sendOTPtoEmailMutation } from '../../operations/auth';
import type { LoginUser, PrefillData } from '../../operations/authResponses';
import { type UserDetail, userQuery } from '../../operations/user';
import { attribution } from '../../platform/attribution';
import { openHeldLink } from '../../push/heldLink';
import { services } from '../../services/services';
import { stores } from '../../stores/stores';
import { isQualifiedSubscriber } from '../../stores/subscription';
import { isTrue } from '../../utils/records';

const LOGIN_EVENT_MS = 1000;
/** If a record stays pending although the device check has passed, it is fetched this many times more. */
const MAX_CHECKS = 2;

export interface Routing {
  deviceCheckHandler: (retry: boolean) => Promise<boolean>;
  /** Shows a message on the code screen, which stays open. */
  fail: (message?: string) => void;
  /** Resolves when the code screen is in front, so that a response opens no screen over another one. */
  inFront: () => Promise<void>;
}

const { nav } = services;

// All of these replace the code screen, because a used code can't be entered again.

const openResult = (screen: 'Sorry' | 'KYCVerificationPending') =>
  nav.replace('Loose', { screen: 'Feedbacks', params: { screen } });

const resumeIdentity = (activePageValue: number, dontSkipSSN?: boolean) =>
  nav.replace('Loose', { screen: 'VerifyIdentity', params: { activePageValue, dontSkipSSN } });

const isWaitlistOn = () => stores.session.getStatusData?.sendUsersToWaitlist === true;

const belongsToWaitlist = (record: LoginUser) =>
  isWaitlistOn() && record.userLoanStatus === LoanStatus.SIGN_UP && record.checkingAccountsLinked === 0;

/** Reopens an unfinished sign-up at its last step. Returns false if that step has no screen. */
export function resumeByStep(step: string | undefined, record: LoginUser): boolean {
  if (step === 'dobScreen_web') nav.replace('Loose', { screen: 'VerifyAddress' });
  else if (step === 'dobScreen' && belongsToWaitlist(record)) navigateToWaitListFlow(record, 'replace');
  else if (step === 'dobScreen') resumeIdentity(0);
  else if (step === 'nameScreen') resumeIdentity(1);
  else if (step === 'addressScreen') resumeIdentity(3);
  else return false;
  return true;
}

/**
 * Sends a code to an email that the user didn't verify during their sign-up, and opens the code screen. The email page of
 * the identity form opens below it, so that the user can go back and correct the address.
 */
export async function verifyLeftoverEmail(
  email: string | null | undefined,
  { fail, inFront }: Routing,
): Promise<void> {
  const { session } = stores;
  const result = checkSuccess(
    await graphQLFetcher(sendOTPtoEmailMutation, { variables: { input: { email } } }),
  );
  if (!result || result.isError) return fail(result?.error.message);
  await inFront();
  session.setIsEmailVerifyOTPDroppedOffUser(true);
  session.setEmail(email ?? null);
  resumeIdentity(3);
  nav.push('Loose', {
    screen: 'VerifyOTP',
    params: { flow: 'verify_identity', isVGS: true, type: 'email' },
  });
}

function identify(record: UserDetail) {
  if (!record.userId) return;
  reportSignedInUser(record);
  setTimeout(() => attribution.logEvent('fe_login'), LOGIN_EVENT_MS);
}

/** Opens the app, or first the screen to link a checking account if the user has none. */
function openApp(record: UserDetail) {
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
  } else openApp(record);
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

/** The user has seen all steps of the identity form. Opens the screen for the data that is still missing. */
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
  const { session, global, user } = stores;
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
  // The identity form can open at a later page, but can't be sent without the name and address of the earlier ones.
  const { firstName, middleName, lastName, address1, address2, city, state, zipCode } = record;
  const saved = { firstName, middleName, lastName, address1, address2, city, state, zipCode };
  user.setKycDetails(user.kycDetails ?? saved);
  const step = record.meta?.lastOnboardedStep;
  if (step === 'EmailEnterScreen') return finishSignUp(record, routing);
  if (!resumeByStep(step, {})) askForNotifications('Loose', 'replace');
}

/** Fetches the user's record and opens the screen for their account's status. */
export async function navigateUserBasedOnUserLoanStatus(
  prefill: PrefillData | undefined,
  routing: Routing,
  checks = 0,
): Promise<void> {
  const { session, user } = stores;
  const result = await graphQLFetcher(userQuery, { token: session.idToken, isVGS: true, bypassDedup: true });
  if (result?.isError) return routing.fail(result.error.message);
  const record = result?.data?.getUser;
  // A response without a record is an error. It doesn't mean that the user is new.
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
