import { FeedbackState } from '../../components/result/FeedbackState';
import { square, successSize } from '../../components/result/pictures';
import { refusalKind } from '../../domains/plans/refusalKind';
import { services } from '../../services/services';
import { continueInApp } from './blockers';
import type { StateProps } from './params';

const { nav } = services;

const choosePlan = { label: 'Choose Plan', screen: 'ChoosePlan' } as const;
const remedies = {
  noPlan: choosePlan,
  planTooLow: choosePlan,
  noProtection: choosePlan,
  unpaidDues: { label: 'Pay dues', screen: 'DuesDetail' },
} as const;

export function ErrorState({ errorMessage }: StateProps) {
  const refusal = refusalKind(errorMessage);
  const remedy = refusal && remedies[refusal];
  return (
    <FeedbackState
      isSplitView
      splitImageViewBgColor="#8F80D8"
      imageURL="kivo-app/images/Frame_15.png"
      imageSize={square}
      title="Error"
      info={errorMessage ?? 'Something went wrong'}
      buttonLabel="Back"
      onButtonPress={nav.pop}
      linkLabel={remedy?.label}
      onLinkPress={remedy && (() => nav.replace('PostAuth', { screen: remedy.screen }))}
    />
  );
}

export const ReportCardSuccess = () => (
  <FeedbackState
    pageTitle=" "
    lottieName="success"
    imageSize={successSize}
    title="Success"
    info="Reported Successfully"
    buttonLabel="Go Back"
    onButtonPress={nav.pop}
  />
);

export const Welcome = () => (
  <FeedbackState
    pageTitle=" "
    imageURL="varn/kivo/welcome-illustration_cnwner.png"
    title="Welcome to Kivo"
    info="Your journey to financial freedom begins here."
    buttonLabel="Let's go"
    onButtonPress={continueInApp}
  />
);
