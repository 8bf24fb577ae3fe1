import { lazyComponent } from '../../hooks/lazyComponent';
import type { FeedCardProps } from './FeedCard';

/** Cards come with the first page that shows one. */
export const FeedCard = lazyComponent<FeedCardProps>(async () => ({
  default: (await import('./FeedCard')).FeedCard,
}));
