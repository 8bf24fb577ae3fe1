import { useEffect, useState } from 'react';
import { LoadFailed } from '../../components/status/LoadFailed';
import { NoRecords } from '../../components/status/NoRecords';
import { CardSheets } from '../../domains/feed/CardSheets';
import { marksVersion, storeMarks } from '../../domains/feed/cardMarks';
import { FeedCard } from '../../domains/feed/cards';
import { CardDimmer } from '../../domains/feed/dimmers';
import { useGraphQL } from '../../hooks/useGraphQL';
import { getPrimaryCards } from '../../operations/feed';

interface LoadedCardProps {
  cardId?: string;
  /** Called before a button of the card opens another screen. */
  onLeave?: () => void;
}

export function LoadedCard({ cardId = '', onLeave }: LoadedCardProps) {
  const [requestedAt] = useState(marksVersion);
  const { data, hasFailed, reload } = useGraphQL(getPrimaryCards, { variables: { input: { cardId } } });
  const cards = data?.getPrimaryCards;
  const card = Array.isArray(cards) ? cards[0] : undefined;
  useEffect(() => {
    if (card) storeMarks([card], requestedAt);
  }, [card]);
  if (!data) {
    return hasFailed ? <LoadFailed message="This insight didn’t load." onRetry={reload} /> : <CardDimmer />;
  }
  if (!card) return <NoRecords height={400} message="This insight is no longer there." />;
  return (
    <CardSheets>
      <FeedCard key={card._id} card={card} isLastItem onPressToViewSecondaryCard={onLeave} />
    </CardSheets>
  );
}
