import { useEffect, useState } from 'react';
import { FeedbackState } from '../../components/result/FeedbackState';
import { isExplored } from '../../domains/user/isExplored';
import { useCarouselSeen } from '../../domains/user/useCarouselSeen';
import { useLater } from '../../hooks/useLater';
import { useOpened } from '../../hooks/useOpened';
import { screenHeight } from '../../platform/screen';

/** Somebody's first feed takes a moment, even when it is here. */
const FIRST_TIME_MS = 6000;

interface CreatingProps {
  /** It takes longer than it should. */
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

/** The backend builds the feed, and says when it is done. */
export function Building(props: CreatingProps) {
  useOpened('(KA) Creating feed Loader opened');
  return <Creating {...props} />;
}

/** Whether somebody who sees the feed for the first time still has to wait for it. */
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
