import { FeedbackState } from '../../components/result/FeedbackState';
import { square } from '../../components/result/pictures';

/** Replaces a screen while its payment is checked or sent. */
export const PaymentRunning = () => (
  <FeedbackState lottieName="PutItTogether" lottieLoop imageSize={square} />
);
