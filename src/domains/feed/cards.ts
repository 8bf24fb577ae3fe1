import { lazyPart } from '../../hooks/lazyPart';
import type { FeedCardProps } from './FeedCard';

/** Cards come with the first page that shows one. */
export const FeedCard = lazyPart<FeedCardProps>(async () => ({
  default: (await import('./FeedCard')).FeedCard,
}));
