import type { AmountBreakdown } from '../../operations/walletResponses';

export type ResultName =
  | 'SubscriptionSuccess'
  | 'GiftCardSuccess'
  | 'RepaymentSuccess'
  | 'AreYouSure'
  | 'Welcome'
  | 'GoodBye'
  | 'SeeYouSoon'
  | 'SomethingWrong'
  | 'Sorry'
  | 'MissingIncome'
  | 'MissingBills'
  | 'PlaidLinkError'
  | 'NotQualified'
  | 'AccountBlocked'
  | 'ClearDues'
  | 'ReportCardSuccess'
  | 'WithDrawLimit'
  | 'WithDrawACHOrDispute'
  | 'UnlinkAccountSuccess'
  | 'YouAreAllSet'
  | 'TransactionSuccess'
  | 'Error'
  | 'GiftCardError'
  | 'AccountAlreadyLinked'
  | 'PaymentLinkCreated'
  | 'PaymentFailed'
  | 'NewApprovalRequest'
  | 'AccountTemporarilyBlocked'
  | 'KYCVerificationPending'
  | 'WaitListState';

/** The parameters of all result screens. Each one reads only some of them. */
export interface FeedbacksParams {
  screen: ResultName;
  errorMessage: string;
  reason: string | number;
  subscriptionMessage: string;
  giftCardSuccessMessage: string;
  amount: number | string;
  cardName: string;
  showFeedback: boolean;
  rewardLink: string;
  amountPaid: number | string;
  amountBreakdown: AmountBreakdown;
  promptExperience: boolean;
  analyticsEventData: ResultEvents;
  isLessIncome: boolean;
  linkErrorMessage: string;
  successTitle: string;
  successMessage: string;
  successButtonLabel: string;
  onSuccessButtonPress: () => unknown;
  kivoSendTransactionId: string;
  halloweenSticker: string;
  halloweenStickerLock: boolean | string;
  shareMessage: string;
  message: string;
  fromChoosePlan: boolean;
}

/** The analytics events of the flow that has ended. */
export interface ResultEvents {
  eventName: `(KA) ${string}`;
  amount?: string | number;
  onCloseEvent: `(KA) ${string}`;
}

export type StateProps = Partial<FeedbacksParams>;

/** Parameters are at the top level or in `params`. Truthy values in `params` take precedence. */
export function readParams(params: object | undefined): StateProps {
  const flat = (params ?? {}) as StateProps & { params?: StateProps };
  const set = Object.entries(flat.params ?? {}).filter(([, value]) => value);
  return { ...flat.params, ...flat, ...Object.fromEntries(set) };
}
