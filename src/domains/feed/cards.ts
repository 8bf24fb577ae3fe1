import { lazyComponent } from '../../hooks/lazyComponent';
import type { FeedCardProps } from './FeedCard';

export const FeedCard = lazyComponent<FeedCardProps>(async () => ({
  default: (await import('./FeedCard')).FeedCard,
}));
