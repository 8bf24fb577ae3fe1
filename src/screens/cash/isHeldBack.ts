import { ProcessFlow } from '../../constants/enums';
import { cardHoldOf, holdOf, showHold } from '../../domains/wallet/withdrawalHold';
import type { FundsSummary } from '../../operations/walletResponses';
import { services } from '../../services/services';
import { stores } from '../../stores/stores';
import { isQualifiedSubscriber } from '../../stores/subscription';
import { destinationsOf } from './destinations';

/** Subscribers have to add a debit card before their first withdrawal. */
export const lacksCard = (funds: FundsSummary): boolean =>
  isQualifiedSubscriber(stores.user.detail) &&
  funds.totalDebitCardsLinked === 0 &&
  destinationsOf(funds, false).length > 0;

/**
 * Whether the user can't withdraw money at the moment. If so, it also shows the reason. The "Withdraw" button on Home
 * checks the same, but links and boosts open withdrawals without it.
 */
export function isHeldBack(funds: FundsSummary): boolean {
  const hold = holdOf(funds) ?? (isQualifiedSubscriber(stores.user.detail) ? cardHoldOf(funds) : undefined);
  if (hold) {
    showHold(hold);
    return true;
  }
  if (!lacksCard(funds)) return false;
  stores.global.setFlow(ProcessFlow.WITHDRAW_MONEY);
  services.nav.push('PostAuth', { screen: 'DebitCard' });
  return true;
}
