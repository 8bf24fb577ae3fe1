import { graphQLFetcher } from '../../api/graphQLFetcher';
import { LoanStatus } from '../../constants/enums';
import { CHECK_CONNECTION } from '../../constants/messages';
import type { GraphQLFetch } from '../../hooks/useGraphQLFetch';
import { type UserDetail, userQuery } from '../../operations/user';
import { services } from '../../services/services';
import { watchUser } from '../../stores/session';
import { handOverChat, stores } from '../../stores/stores';
import { isQualifiedSubscriber } from '../../stores/subscription';
import { isRefused } from './accountAccess';
import { identifyToMarketing } from './identifyToMarketing';
import { navigateToWaitListFlow } from './navigateToWaitListFlow';

/** Signs the user in after the identity check. Opens the app, or a screen for what the user still has to add. */
export function endSignUp(record: Partial<UserDetail>): void {
  const { session, user } = stores;
  const { nav } = services;
  const { checkingAccountsLinked, varnHandle } = record;
  // The identity check has resolved these errors. If they stayed, screens in the app would ask for the data again.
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
 * The last step of a sign-in: loads the user's record and opens the screen for their account status. If the record
 * can't be loaded, the user isn't signed in and the result is the message to show. `inFront` resolves when the screen
 * that started the sign-in is in front.
 */
export async function signInAndProceed(
  fetch: GraphQLFetch,
  inFront: () => Promise<void>,
): Promise<string | undefined> {
  const { session } = stores;
  const { nav } = services;
  const isSameUser = watchUser();
  const result = await graphQLFetcher(userQuery, { token: session.idToken, isVGS: true, bypassDedup: true });
  if (result?.isError) return result.error.message ?? CHECK_CONNECTION;
  const record = result?.data?.getUser;
  if (!record) return CHECK_CONNECTION;
  await identifyToMarketing(fetch, session.email, record.userId);
  await inFront();
  // The user is signed out again, for example because the backend refused the token.
  if (!isSameUser()) return undefined;
  // Here, because users who are refused below need the support team too.
  if (record.userId) handOverChat(record.userId);

  // The code can only be used once, so the user must not get back to its screen.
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
  if (userLoanStatus === LoanStatus.KIVO_WAITLISTED) {
    navigateToWaitListFlow(record, move);
    return undefined;
  }
  endSignUp(record);
  return undefined;
}
