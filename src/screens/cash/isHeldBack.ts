import { LoanStatus } from '../../constants/enums';
import { cardHoldOf, holdOf, showHold } from '../../domains/wallet/withdrawalHold';
import type { FundsSummary } from '../../operations/moneyAnswers';
import { stores } from '../../stores/stores';

/** Links and boosts lead here past Home: whatever its "Withdraw" would have told is told before money is on its way. */
export function isHeldBack(funds: FundsSummary): boolean {
  const isSubscribed = stores.user.detail?.userLoanStatus === LoanStatus.QUALIFIED_SUBSCRIBED;
  const hold = holdOf(funds) ?? (isSubscribed ? cardHoldOf(funds) : undefined);
  if (hold) showHold(hold);
  return !!hold;
}
