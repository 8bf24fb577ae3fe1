import { useEffect, useState } from 'react';
import { FeedbackState } from '../../components/result/FeedbackState';
import { isExplored } from '../../domains/user/isExplored';
import { useCarouselSeen } from '../../domains/user/useCarouselSeen';
import { useLater } from '../../hooks/useLater';
import { useOpened } from '../../hooks/useOpened';
import { screenHeight } from '../../platform/screen';

/** How long "Creating your feed" is shown at the first visit, even if the feed has already loaded. */
const FIRST_TIME_MS = 6000;

interface CreatingProps {
  /** Set if the feed takes longer than usual. */
  onRetry?: () => unknown;
}

export const Creating = ({ onRetry }: CreatingProps) => (
  <FeedbackState
    pageTitle=" "
    lottieName="feed-loading.json"
    lottieLoop
    imageSize={{ width: 213.6, height: Math.min(396, screenHeight * 0.5) }}
    title="Creating your feed"
    info={onRetry ? 'This takes longer than usual.' : 'This might take a few moments'}
    buttonLabel={onRetry && 'Try again'}
    onButtonPress={onRetry}
  />
);

/** Shown while the backend is still building the feed. */
export function Building(props: CreatingProps) {
  useOpened('(KA) Creating feed Loader opened');
  return <Creating {...props} />;
}

/** Whether "Creating your feed" has to be shown because this is the user's first visit. */
export function useFirstTime(isReady: boolean) {
  const [isOver, setIsOver] = useState(() => isExplored('feed-loader'));
  const markSeen = useCarouselSeen();
  const { later } = useLater();
  useEffect(() => {
    if (!isReady || isOver) return;
    later(() => {
      void markSeen('feed-loader');
      setIsOver(true);
    }, FIRST_TIME_MS);
  }, [isReady, isOver]);
  return !isOver;
}
