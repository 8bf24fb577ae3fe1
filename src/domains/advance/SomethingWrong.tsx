import { FeedbackState } from '../../components/result/FeedbackState';
import { square } from '../../components/result/pictures';
import { config } from '../../config/config';
import { goHome } from '../../services/goHome';
import { useServices } from '../../services/useServices';

interface SomethingWrongProps {
  /** If set, the button retries instead of closing the screen. */
  onRetry?: () => unknown;
}

export function SomethingWrong({ onRetry }: SomethingWrongProps) {
  const { nav } = useServices();
  return (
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
}
