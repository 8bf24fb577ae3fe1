import { observer } from 'mobx-react-lite';
import { useEffect, useMemo, useRef, useState } from 'react';
import { CustomActivityIndicator } from '../../components/button/CustomActivityIndicator';
import { CustomImage } from '../../components/image/CustomImage';
import { pictureAddress } from '../../components/image/pictureAddress';
import { LandingHeader } from '../../components/layout/LandingHeader';
import { LayoutWrapper } from '../../components/layout/LayoutWrapper';
import { RowList } from '../../components/list/RowList';
import { FeedbackState } from '../../components/result/FeedbackState';
import { CustomBottomSheet, type SheetHandle } from '../../components/sheet/CustomBottomSheet';
import { KivoBottomSheet } from '../../components/sheet/KivoBottomSheet';
import { LoadFailed } from '../../components/status/LoadFailed';
import { NoRecords } from '../../components/status/NoRecords';
import { Press } from '../../components/ui/Press';
import { Stack } from '../../components/ui/Stack';
import { Text } from '../../components/ui/Text';
import { adEvent } from '../../domains/feed/adEvent';
import { CardSheets } from '../../domains/feed/CardSheets';
import { isSaved } from '../../domains/feed/cardMarks';
import { FeedCard } from '../../domains/feed/cards';
import { FeedListDimmer } from '../../domains/feed/dimmers';
import { isExplored } from '../../domains/user/isExplored';
import { useCarouselSeen } from '../../domains/user/useCarouselSeen';
import { useGraphQLFetch } from '../../hooks/useGraphQLFetch';
import { useLater } from '../../hooks/useLater';
import { useOpened } from '../../hooks/useOpened';
import { createAdEventMutation } from '../../operations/feed';
import type { PrimaryCard } from '../../operations/feedAnswers';
import { screenHeight } from '../../platform/screen';
import { clicked, opened, viewed } from '../../telemetry/events';
import { useFeed } from './useFeed';

/** Somebody's first feed takes a moment, even when it is here. */
const FIRST_TIME_MS = 6000;
/** From here on the feed is being used. */
const FIFTH = 4;
const USUAL_CARD = 520;

interface CreatingProps {
  /** It takes longer than it should. */
  onRetry?: () => unknown;
}

const Creating = ({ onRetry }: CreatingProps) => (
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
function Building(props: CreatingProps) {
  useOpened('(KA) Creating feed Loader opened');
  return <Creating {...props} />;
}

/** Whether somebody who sees the feed for the first time still has to wait for it. */
function useFirstTime(isReady: boolean) {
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

function HowItIsMade({ onClose }: { onClose: () => void }) {
  return (
    <KivoBottomSheet
      imageUrl={pictureAddress('kivo-app/images/whyAmISeeingThis_nxemvt')}
      imageSize={{ width: 250, height: 200 }}
      title="How is the Feed generated?"
      addTitleMargin
      description="Our complex algorithms use AI and deep machine learning techniques to get insights from your linked bank account"
      buttonLabel="Got it"
      onButtonPress={() => {
        clicked('(KA) Clicked got it on how is this feed calculated');
        onClose();
      }}
    />
  );
}

function End({ onAsk }: { onAsk: () => void }) {
  return (
    <Stack align="center" gap="s4" py="s8" background="white">
      <CustomImage
        source={pictureAddress('kivo-app/images/feed_list_reached_end')}
        contentFit="cover"
        style={{ width: 110, height: 110, borderRadius: 55 }}
      />
      <Text preset="heading" role="heading" aria-level={2}>
        You’ve reached the end
      </Text>
      <Press
        label="How is the Feed generated?"
        size={44}
        center
        onPress={() => {
          clicked('(KA) Clicked ? on feed end experience');
          opened('(KA) Opened how is this feed calculated');
          onAsk();
        }}
      >
        <Stack size={28} center radius="br100" background="black">
          <Text preset="small bold" color="white">
            ?
          </Text>
        </Stack>
      </Press>
    </Stack>
  );
}

const keyOf = ({ _id, cardKey }: PrimaryCard) => `${_id}-${cardKey}`;
const kindOf = ({ cardTypeId = '' }: PrimaryCard) => cardTypeId;
// Phones draw a row again for another card: with a key of its own nothing of the last one stays in it.
const drawCard = (card: PrimaryCard) => <FeedCard key={card._id} card={card} />;

interface FeedListProps {
  /** The person has come to the fifth card. */
  onUse: () => void;
}

/** What the backend found in a person's money, card by card. */
export const FeedList = observer(function FeedList({ onUse }: FeedListProps) {
  const feed = useFeed();
  const { view, cards, lastCount = 0, isLoading, hasFailed, hasEnded, building, loadNext } = feed;
  useEffect(FeedCard.load, []);
  const explanation = useRef<SheetHandle>(null);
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

  function see(card: PrimaryCard, place: number) {
    const { cardName, primaryCardInfo, createdAt } = card;
    viewed('(KA) Viewed Primary Card', {
      primaryCardName: cardName,
      heroText: primaryCardInfo?.heroText || 'NA',
      merchantName: primaryCardInfo?.merchantName || 'NA',
      ...{ flowName: 'Feed', createdAt },
    });
    if (card.cardTypeId?.includes('ad1'))
      void fetch(createAdEventMutation, { variables: { input: adEvent(card, 'impression') } });
    if (place >= FIFTH) onUse();
  }

  if (building) return <Building onRetry={building === 'late' ? feed.waitOn : undefined} />;
  if (isReady && isFirstTime) return <Creating />;

  const failed = view === 'saved' ? 'Your bookmarks didn’t load.' : 'Your feed didn’t load.';
  const height = screenHeight - 260;
  return (
    <LayoutWrapper withSafeView>
      <CardSheets>
        <RowList
          data={shown}
          of={view}
          keyOf={keyOf}
          kindOf={kindOf}
          usualHeight={USUAL_CARD}
          renderRow={drawCard}
          hasFields
          onSeen={see}
          onEnd={() => {
            if (!isLoading && !hasFailed && !hasEnded) void loadNext();
          }}
          header={
            <Stack pb="s2">
              <LandingHeader
                title="Feed"
                isFeedScreen
                onHeaderBookmarked={(isOn) => feed.show(isOn ? 'saved' : 'all')}
              />
            </Stack>
          }
          empty={
            isLoading ? (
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
              <End onAsk={() => explanation.current?.present()} />
            ) : null
          }
        />
      </CardSheets>
      <CustomBottomSheet
        bottomSheetModalRef={explanation}
        snapPoints={[480]}
        label="How is the Feed generated?"
      >
        <HowItIsMade onClose={() => explanation.current?.dismiss()} />
      </CustomBottomSheet>
    </LayoutWrapper>
  );
});
