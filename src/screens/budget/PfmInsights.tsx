import { CustomActivityIndicator } from '../../components/button/CustomActivityIndicator';
import { LoadFailed } from '../../components/status/LoadFailed';
import { NoRecords } from '../../components/status/NoRecords';
import { Stack } from '../../components/ui/Stack';
import { FeedListDimmer } from '../../domains/feed/dimmers';
import { FeedCard } from '../../domains/feed/FeedCard';
import { useOpened } from '../../hooks/useOpened';
import { useInsights } from './useInsights';

/** What the backend noticed about the person's money. */
export function PfmInsights({ index }: { index: number }) {
  useOpened('(KA) Opened Insights on Budget Screen');
  const { cards, isLoading, hasFailed, retry } = useInsights(index);
  if (!cards.length) {
    if (isLoading && !hasFailed) return <FeedListDimmer />;
    if (hasFailed) return <LoadFailed message="Your insights didn’t load." onRetry={retry} />;
    return <NoRecords height={400} message="You don’t have any insights yet." />;
  }
  return (
    <Stack background={isLoading ? undefined : 'grey60'}>
      {cards.map((card, place) => (
        <FeedCard key={card._id} card={card} isLastItem={place === cards.length - 1} />
      ))}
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
