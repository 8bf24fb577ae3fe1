/*
 * Shows one trip on a full map, with floating controls above and a footer that holds its driving
 * events, date, length, band and addresses. The trip comes entirely from the route params that the
 * card passed. Two sheets belong to the page: one explains the events and opens through a ref, the
 * other asks about leaving the programme and comes ready-made from `useLeaveProgram`.
 */
import { useRef } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { CustomImage } from '../../components/image/CustomImage';
import { RenderIcon } from '../../components/image/RenderIcon';
import { BackButton } from '../../components/layout/BackButton';
import { Divider } from '../../components/layout/Divider';
import { HeaderControl } from '../../components/layout/HeaderControl';
import { LayoutWrapper } from '../../components/layout/LayoutWrapper';
import { StickyFooter } from '../../components/layout/StickyFooter';
import type { SheetHandle } from '../../components/sheet/CustomBottomSheet';
import { Press } from '../../components/ui/Press';
import { Stack } from '../../components/ui/Stack';
import { Text } from '../../components/ui/Text';
import { useLeaveProgram } from '../../domains/drive/useLeaveProgram';
import { useOpened } from '../../hooks/useOpened';
import { useParams } from '../../hooks/useParams';
import type { DriveTrip } from '../../operations/driveResponses';
import { screenHeight } from '../../platform/screen';
import { clicked } from '../../telemetry/events';
import { lookUp } from '../../utils/records';
import { BandChip } from './BandChip';
import { getTextColor } from './bands';
import { eventLabels, getEventImageUrl } from './drivingEvents';
import { EventsScoreFactorsBottomSheet } from './EventsScoreFactorsBottomSheet';
import { TripBottomSheet } from './TripBottomSheet';
import { TripMap } from './TripMap';
import { bandOf, dateOf, lengthOf, tripData } from './tripFacts';

/**
 * Must stay in step with the params that `TripCard` pushes: the whole trip and its index in the
 * list.
 */
declare module '../../constants/routes' {
  interface ScreenParams {
    TripInfo: { trip: DriveTrip; i: number };
  }
}

/**
 * The least distance of the controls from the top edge. The safe area wins when it's larger: an
 * inset of 59 gives 59, one of 24 gives 50.
 */
const TOP = 50;

/**
 * Draws one column per entry of `ratings`, in the object's own order. The key selects the label,
 * the rating selects the text colour, and the icon depends on both. The default covers only
 * `undefined`, and then the row is empty.
 */
const Events = ({ ratings = {} }: { ratings?: Record<string, string> }) => (
  <ScrollView
    horizontal
    tabIndex={0}
    aria-label="Events"
    showsHorizontalScrollIndicator={false}
    // Lets the icons scroll up to the edges of the screen instead of the margins.
    style={{ marginHorizontal: -16 }}
    contentContainerStyle={{ gap: 20, paddingVertical: 12, paddingHorizontal: 16 }}
  >
    {Object.entries(ratings).map(([key, rating]) => (
      <Stack key={key} align="center" gap="s1">
        <RenderIcon url={getEventImageUrl(key, rating)} size={45} />
        <Text preset="xsmall" align="center">
          {lookUp(eventLabels, key)}
        </Text>
        <Text preset="xsmall medium" align="center" color={getTextColor(rating)}>
          {rating.toUpperCase()}
        </Text>
      </Stack>
    ))}
  </ScrollView>
);

export function TripInfo() {
  // The defaults keep the page rendering when it's opened without params, so the code below has to
  // cope with a trip that has no fields. That's why `drivingBehavior` is read with `?.` and the
  // band chip is left out when there's no band.
  const { trip = {}, i = 0 } = useParams<'TripInfo'>();
  // Uses the same `tripData(trip, i)` as the card's click event, so the two events carry matching
  // details.
  useOpened('(KA) Opened Trip Card (Kivo Drive)', tripData(trip, i), { iterable: true });
  const { top } = useSafeAreaInsets();
  const events = useRef<SheetHandle>(null);
  // The hook returns both the trigger and the sheet element. `leaveSheet` has to stay in the tree
  // below, or `askToLeave` would have nothing on this page to show.
  const { askToLeave, leaveSheet } = useLeaveProgram('Trip Detail Screen', 'Trip Detail screen');

  // The map fills the area above the footer, and the controls are positioned absolutely over it.
  // The footer's content is limited to 40% of the screen height, 320 of 800, and scrolls beyond
  // that, so a long trip can't squeeze out the map. Its negative margin and equal padding let it
  // scroll across the full width while the text stays aligned.
  return (
    <LayoutWrapper>
      <Stack fill background="grey80">
        <TripMap trip={trip} style={StyleSheet.absoluteFill} />
        <Stack
          row
          justify="between"
          height={48}
          style={{ position: 'absolute', left: 0, right: 0, top: Math.max(TOP, top) }}
        >
          <BackButton isKivoCarousel iconBackgroundColor="white" />
          <HeaderControl
            label="Leave the program"
            disc="white"
            onPress={() => {
              // The press is logged before the question appears, so it counts even if the user
              // then decides to stay.
              clicked('(KA) Clicked Meatball Menu on Trip Details Card');
              askToLeave();
            }}
          >
            <RenderIcon url="images/dots_4.svg" size={20} />
          </HeaderControl>
        </Stack>
      </Stack>
      <StickyFooter>
        <ScrollView
          tabIndex={0}
          aria-label="Trip"
          style={{ maxHeight: screenHeight * 0.4, marginHorizontal: -16 }}
          contentContainerStyle={{ paddingHorizontal: 16 }}
          showsVerticalScrollIndicator={false}
        >
          <Stack row align="center" gap="s2">
            <Text role="heading" preset="heading">
              Events
            </Text>
            <Press label="What are the events?" center size={32} onPress={() => events.current?.present()}>
              <RenderIcon url="icons/info.png" size={18} />
            </Press>
          </Stack>
          <Events ratings={trip.drivingBehavior?.eventRating} />
          <Divider noMargin />
          <Stack row align="center" gap="s3" py="s3">
            <CustomImage source={trip.imageUrl} style={{ width: 50, height: 50 }} />
            <Stack fill>
              <Text preset="h4">{dateOf(trip)}</Text>
              <Text preset="small" color="secondary">
                {lengthOf(trip)}
              </Text>
            </Stack>
            {!!bandOf(trip) && <BandChip band={bandOf(trip)} />}
          </Stack>
          <TripBottomSheet tripsData={trip} />
        </ScrollView>
      </StickyFooter>
      <EventsScoreFactorsBottomSheet eventsScoreFactorsBottomSheetRef={events} />
      {leaveSheet}
    </LayoutWrapper>
  );
}
