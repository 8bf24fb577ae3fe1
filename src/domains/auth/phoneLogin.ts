import { LoanStatus } from '../../constants/enums';
import type { SignedInUser } from '../../operations/answers';
import { waitListPage } from './navigateToWaitListFlow';

/** A page by its stack. */
interface Obstacle {
  name: 'Loose' | 'PreAuth';
  screen: 'Feedbacks' | 'RestoreAccount' | 'DateOfBirth' | ReturnType<typeof waitListPage>;
  params?: object;
}

const result = (screen: string): Obstacle => ({ name: 'Loose', screen: 'Feedbacks', params: { screen } });

/** Where the identity check is taken up again. */
const birthDateReview: Obstacle = {
  name: 'Loose',
  screen: 'DateOfBirth',
  params: { isReviewDob: true, isKycByPassedCase: true },
};

/**
 * What stands between the app and somebody whom their phone has signed in, as it would at a sign-in with a code;
 * nothing for those who may go on.
 */
export function obstacleFor(person: SignedInUser | undefined): Obstacle | undefined {
  const { userLoanStatus, userAccountStatus, kycCheck, isKycCompleted } = person ?? {};
  const isBlocked = userLoanStatus === LoanStatus.BLOCKED && kycCheck !== 'qualified';
  if (userLoanStatus === LoanStatus.KIVO_WAITLISTED) {
    return { name: 'PreAuth', screen: waitListPage(person ?? {}) };
  }
  if (isBlocked && userAccountStatus === 'deactivated') return { name: 'Loose', screen: 'RestoreAccount' };
  if (kycCheck === 'blocked') return result('Sorry');
  if (!isKycCompleted || isBlocked) return birthDateReview;
  return kycCheck === 'pending' ? result('KYCVerificationPending') : undefined;
}
