import { LoanStatus } from '../../constants/enums';
import { stores } from '../../stores/stores';

/** Said to whoever isn't. */
export const NO_PLAN = 'No active subscription found.Please subscribe.';

/** Whether the person may use what plans pay for: a member, or somebody who has taken the free trial. */
export function isEntitled(): boolean {
  const { userLoanStatus, userAccountStatus, freeTrialAvailed } = stores.user.detail ?? {};
  const isSubscribed =
    userLoanStatus === LoanStatus.QUALIFIED_SUBSCRIBED || userAccountStatus === 'subscribed';
  return isSubscribed || !!freeTrialAvailed;
}
