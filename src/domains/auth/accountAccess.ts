import { LoanStatus } from '../../constants/enums';
import type { PageIn } from '../../constants/routes';
import type { SignedInUser } from '../../operations/authResponses';
import { services } from '../../services/services';
import { stores } from '../../stores/stores';
import { waitListPage } from './navigateToWaitListFlow';

/** The fields of the user's record that decide whether they may use the app. */
type AccountStatus = {
  [Field in
    | 'userLoanStatus'
    | 'userAccountStatus'
    | 'kycCheck'
    | 'isKycCompleted'
    | 'checkingAccountsPreLinked']?: SignedInUser[Field] | null;
};

/** A screen that is shown in place of the app, and its stack. */
export type Obstacle = ({ name: 'Loose' } & PageIn<'Loose'>) | ({ name: 'PreAuth' } & PageIn<'PreAuth'>);

const result = (screen: 'Sorry' | 'KYCVerificationPending'): Obstacle => ({
  name: 'Loose',
  screen: 'Feedbacks',
  params: { screen },
});

/** Resumes the identity check. */
const birthDateReview: Obstacle = {
  name: 'Loose',
  screen: 'DateOfBirth',
  params: { isReviewDob: true, isKycByPassedCase: true },
};

/** Whether the user has failed the identity check. */
export const isRefused = (kycCheck: AccountStatus['kycCheck']): boolean =>
  kycCheck === 'blocked' || kycCheck === 'failed';

const isBlocked = ({ userLoanStatus, kycCheck }: AccountStatus) =>
  userLoanStatus === LoanStatus.BLOCKED && kycCheck !== 'qualified';

/**
 * The screen that a user has to see in place of the app when they are signed in by their phone, as after a sign-in with
 * a code. `undefined` if they may use the app, which includes users who only wait for the cash advance.
 */
export function obstacleFor(user: AccountStatus = {}): Obstacle | undefined {
  const { userLoanStatus, userAccountStatus, kycCheck, isKycCompleted } = user;
  if (userLoanStatus === LoanStatus.KIVO_WAITLISTED && !isKycCompleted)
    return { name: 'PreAuth', screen: waitListPage(user) };
  if (isBlocked(user) && userAccountStatus === 'deactivated')
    return { name: 'Loose', screen: 'RestoreAccount' };
  if (isRefused(kycCheck)) return result('Sorry');
  if (!isKycCompleted || isBlocked(user)) return birthDateReview;
  return kycCheck === 'pending' ? result('KYCVerificationPending') : undefined;
}

/**
 * The same for a user who is using the app: since the sign-in their account may have been closed or blocked, or their
 * identity may have to be checked again.
 */
export const refusalFor = (user: AccountStatus): Obstacle | undefined =>
  isBlocked(user) || isRefused(user.kycCheck) || user.kycCheck === 'pending' ? obstacleFor(user) : undefined;

/** Ends the user's access to the app and shows them the reason. */
export function endAccess({ name, ...page }: Obstacle): void {
  stores.session.setIsAuthenticated(false);
  services.nav.restart(name, page);
}
