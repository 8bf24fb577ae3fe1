import { LoanStatus } from '../../constants/enums';
import type { SignedInUser } from '../../operations/answers';

/** Whether somebody whom their phone has signed in may go on into the app. */
export function isLetInByPhone(person: SignedInUser | undefined): boolean {
  const isBlocked = person?.userLoanStatus === LoanStatus.BLOCKED && person.kycCheck !== 'qualified';
  return person?.isKycCompleted === true && !isBlocked;
}

/** Where everybody else takes up their identity check again. */
export const birthDateReview = {
  screen: 'DateOfBirth',
  params: { isReviewDob: true, isKycByPassedCase: true },
} as const;
