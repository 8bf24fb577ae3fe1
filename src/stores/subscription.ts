import { LoanStatus } from '../constants/enums';

interface AccountStatus {
  userLoanStatus?: number | null;
  userAccountStatus?: string | null;
}

/** Has a plan and qualifies for the cash advance. Subscribers on the wait-list for the advance don't count. */
export const isQualifiedSubscriber = (user?: Pick<AccountStatus, 'userLoanStatus'> | null): boolean =>
  user?.userLoanStatus === LoanStatus.QUALIFIED_SUBSCRIBED;

/** Has a plan, with or without the cash advance. */
export const isSubscriber = (user?: AccountStatus | null): boolean =>
  isQualifiedSubscriber(user) || user?.userAccountStatus === 'subscribed';
