import { LoanStatus } from '../../constants/enums';
import type { PageIn } from '../../constants/routes';
import type { SignedInUser } from '../../operations/answers';
import { services } from '../../services/services';
import { stores } from '../../stores/stores';
import { waitListPage } from './navigateToWaitListFlow';

/** What the service thinks of a person, told by a sign-in or by their record. */
type Standing = {
  [Field in
    | 'userLoanStatus'
    | 'userAccountStatus'
    | 'kycCheck'
    | 'isKycCompleted'
    | 'checkingAccountsPreLinked']?: SignedInUser[Field] | null;
};

/** A page by its stack. */
export type Obstacle = ({ name: 'Loose' } & PageIn<'Loose'>) | ({ name: 'PreAuth' } & PageIn<'PreAuth'>);

const result = (screen: string): Obstacle => ({ name: 'Loose', screen: 'Feedbacks', params: { screen } });

/** Where the identity check is taken up again. */
const birthDateReview: Obstacle = {
  name: 'Loose',
  screen: 'DateOfBirth',
  params: { isReviewDob: true, isKycByPassedCase: true },
};

/** Whether the identity check has said no. */
export const isRefused = (kycCheck: Standing['kycCheck']): boolean =>
  kycCheck === 'blocked' || kycCheck === 'failed';

const isBlocked = ({ userLoanStatus, kycCheck }: Standing) =>
  userLoanStatus === LoanStatus.BLOCKED && kycCheck !== 'qualified';

/**
 * What stands between the app and somebody whom their phone has signed in, as it would at a sign-in with a code;
 * nothing for those who may go on. Who only waits for the cash advance has an account all the same.
 */
export function obstacleFor(person: Standing = {}): Obstacle | undefined {
  const { userLoanStatus, userAccountStatus, kycCheck, isKycCompleted } = person;
  if (userLoanStatus === LoanStatus.KIVO_WAITLISTED && !isKycCompleted)
    return { name: 'PreAuth', screen: waitListPage(person) };
  if (isBlocked(person) && userAccountStatus === 'deactivated')
    return { name: 'Loose', screen: 'RestoreAccount' };
  if (isRefused(kycCheck)) return result('Sorry');
  if (!isKycCompleted || isBlocked(person)) return birthDateReview;
  return kycCheck === 'pending' ? result('KYCVerificationPending') : undefined;
}

/**
 * The same for somebody whose session still stands: their account may have been closed since, by the service or by
 * themselves on another phone, or their identity is being checked once more.
 */
export const refusalFor = (person: Standing): Obstacle | undefined =>
  isBlocked(person) || isRefused(person.kycCheck) || person.kycCheck === 'pending'
    ? obstacleFor(person)
    : undefined;

/** Shows what stands in the way, signed out. */
export function keepOut({ name, ...page }: Obstacle): void {
  stores.session.setIsAuthenticated(false);
  services.nav.restart(name, page);
}
