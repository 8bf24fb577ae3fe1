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

/** What the backend noticed about the person's money. */
export function PfmInsights({ index }: { index: number }) {
  useOpened('(KA) Opened Insights on Budget Screen');
  const { cards, isLoading, hasFailed, retry } = useInsights(index);
  // They come while the first page is on its way.
  useEffect(FeedCard.load, []);
  const drawn = useOneByOne(cards.length);
  if (!cards.length) {
    if (isLoading && !hasFailed) return <FeedListDimmer />;
    if (hasFailed) return <LoadFailed message="Your insights didn’t load." onRetry={retry} />;
    return <NoRecords height={400} message="You don’t have any insights yet." />;
  }
  return (
    <Stack background={isLoading ? undefined : 'grey60'}>
      <CardSheets>
        {cards.slice(0, drawn).map((card, place) => (
          <FeedCard key={card._id} card={card} isInsightsCards isLastItem={place === cards.length - 1} />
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
