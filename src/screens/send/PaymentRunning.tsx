import { FeedbackState } from '../../components/result/FeedbackState';
import { square } from '../../components/result/pictures';
import { Text } from '../../components/ui/Text';

/** Replaces a screen while its payment is checked or sent. */
export const PaymentRunning = () => (
  <>
    <FeedbackState lottieName="PutItTogether" lottieLoop imageSize={square} />
    {/* Invisible: it tells users of screen readers what the animation tells everybody else. Browsers announce a new
        element reliably only if it is an alert. */}
    <Text role="alert" pin="top" style={{ color: 'transparent' }}>
      Sending your payment
    </Text>
  </>
);
