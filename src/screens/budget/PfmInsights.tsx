import { useEffect } from 'react';
import { CustomActivityIndicator } from '../../components/button/CustomActivityIndicator';
import { LoadFailed } from '../../components/status/LoadFailed';
import { NoRecords } from '../../components/status/NoRecords';
import { Stack } from '../../components/ui/Stack';
import { CardSheets } from '../../domains/feed/CardSheets';
import { FeedCard } from '../../domains/feed/cards';
import { FeedListDimmer } from '../../domains/feed/dimmers';
import { useOpened } from '../../hooks/useOpened';
import { useInsights } from './useInsights';
import { useOneByOne } from './useOneByOne';

export function PfmInsights({ index }: { index: number }) {
  useOpened('(KA) Opened Insights on Budget Screen');
  const { cards, isLoading, hasFailed, retry } = useInsights(index);
  // The code of the cards loads at the same time as their data.
  useEffect(FeedCard.load, []);
  const renderedCount = useOneByOne(cards.length);
  if (!cards.length) {
    if (isLoading && !hasFailed) return <FeedListDimmer />;
    if (hasFailed) return <LoadFailed message="Your insights didn’t load." onRetry={retry} />;
    return <NoRecords height={400} message="You don’t have any insights yet." />;
  }
  return (
    <Stack background={isLoading ? undefined : 'grey60'}>
      <CardSheets>
        {cards.slice(0, renderedCount).map((card, cardIndex) => (
          <FeedCard key={card._id} card={card} isInsightsCards isLastItem={cardIndex === cards.length - 1} />
        ))}
      </CardSheets>
      {hasFailed ? (
        <Stack background="white" px="s4">
          <LoadFailed compact message="More insights didn’t load." onRetry={retry} />
        </Stack>
      ) : (
        isLoading && (
          <Stack align="center" py="s4">
            <CustomActivityIndicator size={48} />
          </Stack>
        )
      )}
    </Stack>
  );
}
