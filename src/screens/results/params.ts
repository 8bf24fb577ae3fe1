import type { AmountBreakdown } from '../../operations/moneyAnswers';

/** With what a result is opened; each state reads its own fields only. */
export interface FeedbacksParams {
  screen: string;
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

/** What the flow that ended here reports of its result. */
export interface ResultEvents {
  eventName: `(KA) ${string}`;
  amount?: string | number;
  onCloseEvent: `(KA) ${string}`;
}

export type StateProps = Partial<FeedbacksParams>;

/** Fields come flat or one level deeper; a deeper one that says something wins. */
export function readParams(params: object | undefined): StateProps {
  const flat = (params ?? {}) as StateProps & { params?: StateProps };
  const set = Object.entries(flat.params ?? {}).filter(([, value]) => value);
  return { ...flat.params, ...flat, ...Object.fromEntries(set) };
}
