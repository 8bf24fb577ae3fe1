import { useEffect, useState } from 'react';
import { FeedbackState } from '../../components/result/FeedbackState';
import { smallSquare, square, successSize } from '../../components/result/pictures';
import { ProcessFlow, WithDrawError } from '../../constants/enums';
import { useOpened } from '../../hooks/useOpened';
import { shareText } from '../../platform/sharing';
import { goHome } from '../../services/goHome';
import { services } from '../../services/services';
import { stores } from '../../stores/stores';
import { clicked, opened } from '../../telemetry/events';
import { currencyFormatted, inDollars } from '../../utils/money';
import type { StateProps } from './params';

const { nav } = services;

export function TransactionSuccess(props: StateProps) {
  const {
    analyticsEventData,
    halloweenSticker,
    halloweenStickerLock,
    promptExperience,
    onSuccessButtonPress,
  } = props;
  useEffect(() => {
    if (!analyticsEventData) return;
    const { eventName, amount } = analyticsEventData;
    opened(eventName, halloweenSticker ? { halloweenSticker, halloweenStickerLock } : { amount });
  }, []);
  return (
    <FeedbackState
      isAnnounced
      titleAndSubTitleOnImage={promptExperience}
      lottieName="success"
      imageURL="kivo-app/images/success-rocket-money.png"
      imageSize={promptExperience ? square : successSize}
      title={props.successTitle || 'Success'}
      info={props.successMessage}
      kivoSendTransactionId={props.kivoSendTransactionId}
      halloweenSticker={halloweenSticker}
      halloweenStickerLock={halloweenStickerLock}
      buttonLabel={props.successButtonLabel || 'Close'}
      onButtonPress={() => {
        if (analyticsEventData) clicked(analyticsEventData.onCloseEvent);
        return typeof onSuccessButtonPress === 'function' ? onSuccessButtonPress() : goHome();
      }}
    />
  );
}

/** A card payment can add money to the wallet, pay dues, or both. */
export function repaymentTexts({ amountBreakdown, amountPaid }: StateProps) {
  const { addedToWallet = 0, totalDuesPaid = 0 } = amountBreakdown ?? {};
  const isAdded = addedToWallet > 0;
  // If the breakdown is requested before the payment has been divided, it contains only zeros.
  if (!isAdded && !totalDuesPaid) {
    const text = `You've paid ${currencyFormatted(amountPaid)}`;
    return { title: text, info: text };
  }
  return {
    title: `${isAdded ? `${inDollars(addedToWallet)} added ` : ''}${totalDuesPaid ? `${inDollars(totalDuesPaid)} paid` : ''}`,
    info: `${isAdded ? 'Your kivo balance has been updated ' : ''}${totalDuesPaid ? `${currencyFormatted(totalDuesPaid)} paid for dues` : ''}`,
  };
}

export function RepaymentSuccess(props: StateProps) {
  const { analyticsEventData, promptExperience } = props;
  useEffect(() => {
    if (analyticsEventData) opened(analyticsEventData.eventName, { amount: analyticsEventData.amount });
  }, []);
  function close() {
    const { flow, sourceAccountIdToUnlink: sourceAccountId } = stores.global;
    if (analyticsEventData) clicked(analyticsEventData.onCloseEvent);
    if (flow !== ProcessFlow.UNLINK_BANK_ACCOUNT || !sourceAccountId) return goHome();
    // The user had to pay their dues before unlinking a bank account, and continues with that now.
    nav.popUntil(2);
    nav.replace('PostAuth', {
      screen: 'UnlinkAccount',
      params: { sourceAccountId },
    });
  }
  return (
    <FeedbackState
      isAnnounced
      titleAndSubTitleOnImage={promptExperience}
      lottieName="success"
      imageURL="kivo-app/images/success-wallet-money.png"
      imageSize={promptExperience ? square : successSize}
      {...repaymentTexts(props)}
      buttonLabel="Go to home"
      onButtonPress={close}
    />
  );
}

export const PaymentFailed = ({ errorMessage }: StateProps) => (
  <FeedbackState
    isAnnounced
    imageURL="kivo-app/images/payment_failed_state.png"
    imageSize={smallSquare}
    title="Payment failed"
    info={errorMessage || 'Payment failed due to technical issue with the bank server'}
    buttonLabel="Done"
    onButtonPress={goHome}
  />
);

export function PaymentLinkCreated({ shareMessage }: StateProps) {
  const [isShared, setIsShared] = useState(false);
  useEffect(() => {
    if (isShared || !shareMessage) return;
    opened('(KA) Send & Receive Opened Share link via options screen');
    shareText(shareMessage).then(
      () => setIsShared(true),
      // If sharing fails or is cancelled, the screen stays open with its button to Home.
      () => undefined,
    );
  }, [isShared, shareMessage]);
  return (
    <FeedbackState
      isAnnounced
      titleAndSubTitleOnImage
      imageURL="kivo-app/images/success-rocket-money.png"
      imageSize={square}
      title="Link Created"
      info="New payment link has been created"
      buttonLabel="Go to home"
      onButtonPress={() => nav.push('App')}
    />
  );
}

export const NewApprovalRequest = ({ message }: StateProps) => (
  <FeedbackState
    isAnnounced
    imageURL="kivo-app/images/request_sent.png"
    imageSize={smallSquare}
    title="New Request Sent"
    info={message}
    buttonLabel="Continue"
    onButtonPress={() => nav.popUntil(2)}
  />
);

const limits = {
  daily: {
    title: 'You’ve crossed daily limit',
    info: 'You’ve crossed your daily withdrawal limit. You’ll have to wait for 24 hours to withdraw again.',
  },
  weekly: {
    title: 'You’ve crossed weekly limit',
    info: 'You’ve withdrawn 3 times in this week already. Please wait for 7 days to withdraw again.',
  },
};

export function WithDrawLimit({ reason }: StateProps) {
  useOpened('(KA) Opened Withdrawal On Hold Screen', { reason });
  return (
    <FeedbackState
      isAnnounced
      pageTitle=" "
      imageURL="withdrawalLimit.png"
      {...limits[reason === WithDrawError.DAILY_LIMIT ? 'daily' : 'weekly']}
      buttonLabel="Got it"
      onButtonPress={() => {
        clicked('(KA) Clicked Got it on Withdrawal On Hold Screen', { reason });
        goHome();
      }}
    />
  );
}

const holds = {
  refill: {
    imageURL: 'kivo-app/images/coming-soon_x2uorv.svg',
    title: 'We’re refilling your Kivo',
    info: 'We’re refilling your Kivo via ACH which might take us 3-5 business days. Once we receive funds, your Kivo will be available for you to withdraw again.',
  },
  dispute: {
    imageURL: 'kivo-app/images/we-got-a-problem_iobkfc.png',
    title: 'You have filed a dispute',
    info: 'We are reviewing your filed disputed Kivo transactions with our payment partners. It might take up to 4-6 weeks.',
  },
};

export const WithDrawACHOrDispute = ({ reason }: StateProps) => (
  <FeedbackState
    pageTitle=" "
    {...holds[reason === WithDrawError.PENDING_ACH ? 'refill' : 'dispute']}
    buttonLabel="Got it"
    onButtonPress={goHome}
  />
);

export const ClearDues = () => (
  <FeedbackState
    pageTitle=" "
    imageURL="kivo-app/images/blocked_bvikkq.png"
    title="Clear Dues"
    info="Please clear all pending dues before withdrawal"
    buttonLabel="Go Back"
    onButtonPress={nav.pop}
  />
);
