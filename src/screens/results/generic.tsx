import { FeedbackState } from '../../components/result/FeedbackState';
import { square, successSize } from '../../components/result/pictures';
import { services } from '../../services/services';
import { goOn } from './blockers';
import type { StateProps } from './params';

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
