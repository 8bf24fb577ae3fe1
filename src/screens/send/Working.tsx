import { FeedbackState } from '../../components/result/FeedbackState';
import { square } from '../../components/result/pictures';

/** In place of a page whose payment is being checked or sent. */
export const Working = () => <FeedbackState lottieName="PutItTogether" lottieLoop imageSize={square} />;
