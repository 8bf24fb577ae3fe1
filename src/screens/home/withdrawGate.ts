import { ProcessFlow } from '../../constants/enums';
import type { ParamsOf } from '../../constants/routes';
import type { DepositoryAccount } from '../../domains/banks/useGetDepositoryAccounts';
import { cardHoldOf, holdOf, type WithdrawalHold } from '../../domains/wallet/withdrawalHold';
import type { DebitCard, FundsSummary } from '../../operations/moneyAnswers';
import { isQualifiedSubscriber } from '../../stores/subscription';

interface Standing {
  funds: FundsSummary;
  userLoanStatus?: number | null;
  account?: DepositoryAccount;
  noOfUserInstitutions?: number;
  card?: DebitCard | null;
}

type Way =
  | { sheet: 'unsupportedBank' }
  | { refund: NonNullable<FundsSummary['refundableSinglePayment']> }
  | { hold: WithdrawalHold }
  | { screen: 'DisbursalOptions'; params: ParamsOf<'DisbursalOptions'> }
  /** Something has to be linked first, in the flow that leads on from there. */
  | { screen: 'LinkBankAccount' | 'DebitCard'; flow: ProcessFlow };

/** Where "Withdraw" leads: to the page or message that tells what is in the way, else to the ways out for money. */
export function withdrawGate({ funds, userLoanStatus, account, noOfUserInstitutions, card }: Standing): Way {
  const isSubscribed = isQualifiedSubscriber({ userLoanStatus });
  const cardLinkStatus = account?.cardLinkStatus;

  if (!funds.isPrimaryBankSupported) return { sheet: 'unsupportedBank' };
  if (funds.refundableSinglePayment && !funds.flaggedForReview)
    return { refund: funds.refundableSinglePayment };
  const hold = holdOf(funds);
  if (hold) return { hold };
  if (!account && isSubscribed) return { screen: 'LinkBankAccount', flow: ProcessFlow.NEW_BANK_ACCOUNT_HOME };

  const params = { isUserNotSubscribed: !isSubscribed, noOfUserInstitutions, cardLinkStatus };
  if (!isSubscribed) return { screen: 'DisbursalOptions', params };
  if (!cardLinkStatus) return { screen: 'DebitCard', flow: ProcessFlow.WITHDRAW_MONEY };
  const cardHold = cardHoldOf(funds);
  if (cardHold) return { hold: cardHold };
  return { screen: 'DisbursalOptions', params: { ...params, primaryDebitCardDetails: card } };
}
