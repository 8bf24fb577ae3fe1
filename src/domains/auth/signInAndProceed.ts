import { graphQLFetcher } from '../../api/graphQLFetcher';
import { LoanStatus } from '../../constants/enums';
import { CHECK_CONNECTION } from '../../constants/messages';
import type { GraphQLFetch } from '../../hooks/useGraphQLFetch';
import { type UserDetail, userQuery } from '../../operations/shared';
import { services } from '../../services/services';
import { watchPerson } from '../../stores/session';
import { stores } from '../../stores/stores';
import { isQualifiedSubscriber } from '../../stores/subscription';
import { identifyToMarketing } from './identifyToMarketing';
import { navigateToWaitListFlow } from './navigateToWaitListFlow';
import { isRefused } from './phoneLogin';

/** The identity check is passed: into the app, or to what is still missing there. */
export function endSignUp(record: Partial<UserDetail>): void {
  const { session, user } = stores;
  const { nav } = services;
  const { checkingAccountsLinked, varnHandle } = record;
  // What was in doubt no longer is: nothing in the app may ask for it again.
  session.setPrefillError(false);
  session.setDobMismatchPrefillError(false, '');
  session.setIsAuthenticated(true);
  user.setUserDetail(record);
  if (!checkingAccountsLinked || checkingAccountsLinked <= 0) {
    if (!isQualifiedSubscriber(record) && checkingAccountsLinked === 0)
      session.setIsNoCheckingAccountsWithULSNot3(true);
    nav.restart('Loose', { screen: 'KycSuccess' });
  } else if (varnHandle) nav.restart('App');
  else nav.restart('Loose', { screen: 'Username' });
}

/**
 * The last step of a sign-in: reads the person's record and opens what their standing calls for. Without a record
 * nobody is signed in; the answer is then the message to show. It opens once the page that asks for it is in front.
 */
export async function signInAndProceed(
  fetch: GraphQLFetch,
  inFront: () => Promise<void>,
): Promise<string | undefined> {
  const { session } = stores;
  const { nav } = services;
  const isSameUser = watchPerson();
  const answer = await graphQLFetcher(userQuery, { token: session.idToken, isVGS: true, bypassDedup: true });
  if (answer?.isError) return answer.error.message ?? CHECK_CONNECTION;
  const record = answer?.data?.getUser;
  if (!record) return CHECK_CONNECTION;
  await identifyToMarketing(fetch, session.email, record.userId);
  await inFront();
  // A token that the backend refused has ended the session.
  if (!isSameUser()) return undefined;

  // Nobody goes back to a code that is used up.
  const move = nav.front() === 'VerifyOTP' ? 'replace' : 'push';
  const { kycCheck, userLoanStatus } = record;
  if (kycCheck === 'pending') {
    nav[move]('Loose', { screen: 'Feedbacks', params: { screen: 'KYCVerificationPending' } });
    return undefined;
  }
  if (userLoanStatus === LoanStatus.BLOCKED || isRefused(kycCheck)) {
    nav[move]('Loose', { screen: 'Feedbacks', params: { screen: 'Sorry' } });
    return undefined;
  }
  // Who has just confirmed the e-mail is still on the list.
  if (userLoanStatus === LoanStatus.KIVO_WAITLISTED) {
    navigateToWaitListFlow(record, move);
    return undefined;
  }
  endSignUp(record);
  return undefined;
}
