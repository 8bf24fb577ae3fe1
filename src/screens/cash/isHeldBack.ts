import { ProcessFlow } from '../../constants/enums';
import { cardHoldOf, holdOf, showHold } from '../../domains/wallet/withdrawalHold';
import type { FundsSummary } from '../../operations/moneyAnswers';
import { services } from '../../services/services';
import { stores } from '../../stores/stores';
import { isQualifiedSubscriber } from '../../stores/subscription';
import { destinationsOf } from './destinations';

/** Links and boosts lead here past Home: whatever its "Withdraw" would have told is told before money is on its way. */
export function isHeldBack(funds: FundsSummary): boolean {
  const isSubscribed = isQualifiedSubscriber(stores.user.detail);
  const hold = holdOf(funds) ?? (isSubscribed ? cardHoldOf(funds) : undefined);
  if (hold) {
    showHold(hold);
    return true;
  }
  // Members add a debit card before the first withdrawal.
  const lacksCard = isSubscribed && funds.totalDebitCardsLinked === 0 && destinationsOf(funds, false).length;
  if (!lacksCard) return false;
  stores.global.setFlow(ProcessFlow.WITHDRAW_MONEY);
  services.nav.push('PostAuth', { screen: 'DebitCard' });
  return true;
}
