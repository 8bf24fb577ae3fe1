import { showToast } from '../../components/toast/showToast';
import { CardStatus, ProcessFlow, WithDrawError } from '../../constants/enums';
import type { ParamsOf } from '../../constants/routes';
import type { FundsSummary } from '../../operations/walletResponses';
import { services } from '../../services/services';

export type WithdrawalHold =
  | { message: string }
  /** The user's bank isn't supported. This is the backend's message about it. */
  | { bankProblem: string | undefined }
  | { reason: WithDrawError }
  | { screen: 'AccountReviewBlocker' | 'CardStatusFailed' }
  | { screen: 'CardStatusPending'; params: ParamsOf<'CardStatusPending'> };

const MIN_ADVANCE = 5;

/** The reason why the user can't withdraw any money, by whatever payment method. */
export function holdOf(funds: FundsSummary): WithdrawalHold | undefined {
  const { withdrawalLimit, brellaBalance } = funds;
  if (!funds.isPrimaryBankSupported) return { bankProblem: funds.unsupportedBankMessage?.withdraw };
  if (funds.flaggedForReview) return { screen: 'AccountReviewBlocker' };
  if (withdrawalLimit !== undefined && withdrawalLimit < 1)
    return { message: 'Insufficient balance to withdraw' };
  if (funds.duesData?.amount && brellaBalance !== undefined && brellaBalance < MIN_ADVANCE)
    return { message: 'Please clear your existing dues to withdraw again' };
  if (funds.pendingACHtransfers) return { reason: WithDrawError.PENDING_ACH };
  return funds.disputeRaised ? { reason: WithDrawError.DISPUTE_RAISED } : undefined;
}

/**
 * For subscribers who have no money of their own and have already used the cash advance: they need a verified card to
 * withdraw more.
 */
export function cardHoldOf(funds: FundsSummary): WithdrawalHold | undefined {
  const { cardStatus, flexVarnSummary, walletBalance, withdrawalLimit } = funds;
  if (!flexVarnSummary?.totalVarnsCount || walletBalance !== 0) return undefined;
  if (cardStatus === CardStatus.PENDING) return { screen: 'CardStatusPending', params: { withdrawalLimit } };
  return cardStatus === CardStatus.FAILED ? { screen: 'CardStatusFailed' } : undefined;
}

/** Shows the reason, on a screen of its own or in a message that opens the help. */
export function showHold(hold: WithdrawalHold): void {
  const { nav } = services;
  if ('message' in hold) {
    const onPress = () => nav.push('Loose', { screen: 'HelpAndSupport' });
    showToast({ type: 'success', message: hold.message, onPress });
  } else if ('bankProblem' in hold) {
    nav.push('PostAuth', { screen: 'LinkBankAccount', params: { flow: ProcessFlow.NEW_BANK_ACCOUNT } });
    if (hold.bankProblem) showToast({ type: 'error', message: hold.bankProblem });
  } else if ('reason' in hold) {
    const params = { screen: 'WithDrawACHOrDispute', reason: hold.reason } as const;
    nav.push('Loose', { screen: 'Feedbacks', params });
  } else nav.push('PostAuth', hold);
}
