import { observer } from 'mobx-react-lite';
import { useEffect, useMemo } from 'react';
import { CustomActivityIndicator } from '../../components/button/CustomActivityIndicator';
import { LandingHeader } from '../../components/layout/LandingHeader';
import { LayoutWrapper } from '../../components/layout/LayoutWrapper';
import { RowList } from '../../components/list/RowList';
import { LoadFailed } from '../../components/status/LoadFailed';
import { NoRecords } from '../../components/status/NoRecords';
import { Stack } from '../../components/ui/Stack';
import { CardSheets } from '../../domains/feed/CardSheets';
import { isSaved } from '../../domains/feed/cardMarks';
import { FeedCard } from '../../domains/feed/cards';
import { FeedListDimmer } from '../../domains/feed/dimmers';
import { reportAdEvent } from '../../domains/feed/reportAdEvent';
import { useGraphQLFetch } from '../../hooks/useGraphQLFetch';
import type { PrimaryCard } from '../../operations/feedResponses';
import { screenHeight } from '../../platform/screen';
import { opened, viewed } from '../../telemetry/events';
import { Building, Creating, useFirstTime } from './creating';
import { FeedEnd } from './FeedEnd';
import { useFeed } from './useFeed';

/** The index of the fifth card. A user who gets there counts as using the feed. */
const FIFTH_CARD = 4;
const CARD_HEIGHT = 520;

const keyOf = ({ _id, cardKey }: PrimaryCard) => `${_id}-${cardKey}`;
const kindOf = ({ cardTypeId = '' }: PrimaryCard) => cardTypeId;
// On phones the list reuses a row for another card. The key resets the state of the previous one.
const renderCard = (card: PrimaryCard) => <FeedCard key={card._id} card={card} />;

interface FeedListProps {
  /** Called when the user reaches the fifth card. */
  onUse: () => void;
}

export const FeedList = observer(function FeedList({ onUse }: FeedListProps) {
  const feed = useFeed();
  const { view, cards, lastCount = 0, isLoading, hasFailed, hasEnded, building, loadNext } = feed;
  useEffect(FeedCard.load, []);
  const fetch = useGraphQLFetch();

  const isReady = lastCount > 0 || (!isLoading && !hasFailed && !building);
  const isFirstTime = useFirstTime(isReady);
  const isOpen = isReady && !isFirstTime && view === 'all';
  useEffect(() => {
    if (isOpen) opened('(KA) Opened Kivo Feed');
  }, [isOpen]);
  useEffect(() => {
    if (hasEnded && lastCount) viewed('(KA) Viewed Feed end experience');
  }, [hasEnded, lastCount]);

  const saved = view === 'saved' ? cards.filter(isSaved) : undefined;
  const savedKey = saved?.map(({ _id }) => _id).join();
  const shown = useMemo(() => saved ?? cards, [cards, savedKey]);

  // When the user has removed all bookmarks that were loaded, the next page loads.
  const isBetweenPages = !shown.length && !hasFailed && !hasEnded && !building;
  useEffect(() => {
    if (isBetweenPages && !isLoading) void loadNext();
  }, [isBetweenPages, isLoading]);

  function onSeen(card: PrimaryCard, index: number) {
    const { cardName, primaryCardInfo, createdAt } = card;
    viewed('(KA) Viewed Primary Card', {
      primaryCardName: cardName,
      heroText: primaryCardInfo?.heroText || 'NA',
      merchantName: primaryCardInfo?.merchantName || 'NA',
      flowName: 'Feed',
      createdAt,
    });
    if (card.cardTypeId?.includes('ad1')) reportAdEvent(fetch, card, 'impression');
    if (index >= FIFTH_CARD) onUse();
  }

  if (building) return <Building onRetry={building === 'late' ? feed.keepWaiting : undefined} />;
  if (isReady && isFirstTime) return <Creating />;

  const failed = view === 'saved' ? 'Your bookmarks didn’t load.' : 'Your feed didn’t load.';
  const height = screenHeight - 260;
  return (
    <LayoutWrapper withSafeView>
      <CardSheets>
        <RowList
          data={shown}
          resetKey={view}
          keyOf={keyOf}
          kindOf={kindOf}
          usualHeight={CARD_HEIGHT}
          renderRow={renderCard}
          hasFields
          onSeen={onSeen}
          onEnd={() => {
            if (!isLoading && !hasFailed && !hasEnded) void loadNext();
          }}
          header={
            <Stack pb="s2">
              <LandingHeader
                title="Feed"
                isFeedScreen
                isHeaderBookmarked={view === 'saved'}
                onHeaderBookmarked={(isOn) => feed.show(isOn ? 'saved' : 'all')}
              />
            </Stack>
          }
          empty={
            isLoading || isBetweenPages ? (
              <FeedListDimmer />
            ) : hasFailed ? (
              <Stack height={height}>
                <LoadFailed message={failed} onRetry={loadNext} />
              </Stack>
            ) : (
              <NoRecords
                height={height}
                message={view === 'saved' ? 'You haven’t bookmarked any cards.' : undefined}
              />
            )
          }
          footer={
            !shown.length ? null : hasFailed ? (
              <Stack px="s4">
                <LoadFailed compact message="More cards didn’t load." onRetry={loadNext} />
              </Stack>
            ) : isLoading ? (
              <Stack align="center" py="s6">
                <CustomActivityIndicator size={48} />
              </Stack>
            ) : hasEnded ? (
              <FeedEnd />
            ) : null
          }
        />
      </CardSheets>
    </LayoutWrapper>
  );
});
