import { CardStatus, LoanStatus, ProcessFlow, WithDrawError } from '../../constants/enums';
import type { DepositoryAccount } from '../../domains/banks/useGetDepositoryAccounts';
import type { DebitCard, FundsSummary } from '../../operations/moneyAnswers';

interface Standing {
  funds: FundsSummary;
  userLoanStatus?: number | null;
  account?: DepositoryAccount;
  noOfUserInstitutions?: number;
  card?: DebitCard | null;
}

type Hold =
  | { sheet: 'unsupportedBank' }
  | { refund: NonNullable<FundsSummary['refundableSinglePayment']> }
  | { message: string }
  | { screen: 'AccountReviewBlocker' | 'CardStatusFailed' }
  | { screen: 'CardStatusPending' | 'DisbursalOptions'; params: object }
  | { reason: WithDrawError }
  /** Something has to be linked first, in the flow that leads on from there. */
  | { screen: 'LinkBankAccount' | 'DebitCard'; flow: ProcessFlow };

const MIN_ADVANCE = 5;

/** Where "Withdraw" leads: to the page or message that tells what is in the way, else to the ways out for money. */
export function withdrawGate({ funds, userLoanStatus, account, noOfUserInstitutions, card }: Standing): Hold {
  const { withdrawalLimit, brellaBalance, cardStatus, walletBalance } = funds;
  const isSubscribed = userLoanStatus === LoanStatus.QUALIFIED_SUBSCRIBED;
  const cardLinkStatus = account?.cardLinkStatus;
  const hasOnlyAdvance = (funds.flexVarnSummary?.totalVarnsCount ?? 0) > 0 && walletBalance === 0;

  if (!funds.isPrimaryBankSupported) return { sheet: 'unsupportedBank' };
  if (funds.flaggedForReview) return { screen: 'AccountReviewBlocker' };
  if (funds.refundableSinglePayment) return { refund: funds.refundableSinglePayment };
  if (withdrawalLimit !== undefined && withdrawalLimit < 1)
    return { message: 'Insufficient balance to withdraw' };
  if (funds.duesData?.amount && brellaBalance !== undefined && brellaBalance < MIN_ADVANCE)
    return { message: 'Please clear your existing dues to withdraw again' };
  if (funds.pendingACHtransfers) return { reason: WithDrawError.PENDING_ACH };
  if (funds.disputeRaised) return { reason: WithDrawError.DISPUTE_RAISED };
  if (!account && isSubscribed) return { screen: 'LinkBankAccount', flow: ProcessFlow.NEW_BANK_ACCOUNT_HOME };

  const params = { isUserNotSubscribed: !isSubscribed, noOfUserInstitutions, cardLinkStatus };
  if (!isSubscribed) return { screen: 'DisbursalOptions', params };
  if (!cardLinkStatus) return { screen: 'DebitCard', flow: ProcessFlow.WITHDRAW_MONEY };
  if (hasOnlyAdvance && cardStatus === CardStatus.PENDING)
    return { screen: 'CardStatusPending', params: { withdrawalLimit } };
  if (hasOnlyAdvance && cardStatus === CardStatus.FAILED) return { screen: 'CardStatusFailed' };
  return { screen: 'DisbursalOptions', params: { ...params, primaryDebitCardDetails: card } };
}
