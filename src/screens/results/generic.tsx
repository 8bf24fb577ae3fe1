import { FeedbackState } from '../../components/result/FeedbackState';
import { config } from '../../config/config';
import { goHome } from '../../services/goHome';
import { services } from '../../services/services';
import { goOn } from './blockers';
import type { StateProps } from './params';
import { square, successSize } from './pictures';

const { nav } = services;

export const ErrorState = ({ errorMessage }: StateProps) => (
  <FeedbackState
    isSplitView
    splitImageViewBgColor="#8F80D8"
    imageURL="kivo-app/images/Frame_15.png"
    imageSize={square}
    title="Error"
    info={errorMessage ?? 'Something went wrong'}
    buttonLabel="Back"
    onButtonPress={nav.pop}
  />
);

interface SomethingWrongProps extends StateProps {
  /** Of a screen that shows this in its own place. */
  onRetry?: () => unknown;
}

export const SomethingWrong = ({ onRetry }: SomethingWrongProps) => (
  <FeedbackState
    pageTitle=" "
    isSplitView
    splitImageViewBgColor="#8F80D8"
    forceHeaderToFront
    imageURL="kivo-app/images/Frame_15.png"
    imageSize={square}
    onBackPress={goHome}
    title="We're Sorry"
    info={`We’re working to fix this. Please contact to ${config.supportEmail} if issue persists.`}
    buttonLabel={onRetry ? 'Try again' : 'Close'}
    onButtonPress={onRetry ?? nav.pop}
  />
);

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
    onButtonPress={goOn}
  />
);
