import { LoadFailed } from '../../components/status/LoadFailed';
import { NoRecords } from '../../components/status/NoRecords';
import { CardDimmer } from '../../domains/feed/dimmers';
import { FeedCard } from '../../domains/feed/FeedCard';
import { useGraphQL } from '../../hooks/useGraphQL';
import { getPrimaryCards } from '../../operations/feed';

/** One card of the feed by its id. */
export function LoadedCard({ cardId = '' }: { cardId?: string }) {
  const { data, hasFailed, reload } = useGraphQL(getPrimaryCards, { variables: { input: { cardId } } });
  if (!data) {
    return hasFailed ? <LoadFailed message="This insight didn’t load." onRetry={reload} /> : <CardDimmer />;
  }
  const cards = data.getPrimaryCards;
  const card = Array.isArray(cards) ? cards[0] : undefined;
  if (!card) return <NoRecords height={400} message="This insight is no longer there." />;
  return <FeedCard card={card} isLastItem />;
}
