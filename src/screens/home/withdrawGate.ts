import { ProcessFlow } from '../../constants/enums';
import type { ParamsOf } from '../../constants/routes';
import type { DepositoryAccount } from '../../domains/banks/useGetDepositoryAccounts';
import { cardHoldOf, holdOf, type WithdrawalHold } from '../../domains/wallet/withdrawalHold';
import type { DebitCard } from '../../operations/bankResponses';
import type { FundsSummary } from '../../operations/walletResponses';
import { isQualifiedSubscriber } from '../../stores/subscription';

interface GateInput {
  funds: FundsSummary;
  userLoanStatus?: number | null;
  account?: DepositoryAccount;
  noOfUserInstitutions?: number;
  card?: DebitCard | null;
}

type GateResult =
  | { sheet: 'unsupportedBank' }
  | { refund: NonNullable<FundsSummary['refundableSinglePayment']> }
  | { hold: WithdrawalHold }
  | { screen: 'DisbursalOptions'; params: ParamsOf<'DisbursalOptions'> }
  /** The user has to link an account or a card first. `flow` decides what follows. */
  | { screen: 'LinkBankAccount' | 'DebitCard'; flow: ProcessFlow };

/** What "Withdraw" opens: the reason why the user can't withdraw now, or the choice of ways to withdraw. */
export function withdrawGate({
  funds,
  userLoanStatus,
  account,
  noOfUserInstitutions,
  card,
}: GateInput): GateResult {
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
