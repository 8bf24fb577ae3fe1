/*
 * Shows one trip in the list as a card with map, date, length, band and addresses. Pressing the
 * card opens the trip page, while the two links at the bottom only report a removal request to the
 * owner through `onRemove`. `trip` and its index `i` go together into the events and the route
 * params, so both describe the same row.
 */
import { memo } from 'react';
import { Divider } from '../../components/layout/Divider';
import { Press } from '../../components/ui/Press';
import { Stack } from '../../components/ui/Stack';
import { Text } from '../../components/ui/Text';
import type { DriveTrip } from '../../operations/driveResponses';
import { useServices } from '../../services/useServices';
import { clicked, opened } from '../../telemetry/events';
import { BandChip } from './BandChip';
import { TripBottomSheet } from './TripBottomSheet';
import { TripMap } from './TripMap';
import { bandOf, dateOf, lengthOf, tripData } from './tripFacts';

/** Why the user removes a trip. Either way the trip no longer counts for the driving score. */
export type Removal = 'Not The Driver' | 'Delete Trip';

interface TripCardProps {
  trip: DriveTrip;
  /** The index in the list of trips. */
  i: number;
  onRemove: (removal: Removal) => void;
}

/**
 * `memo` compares props by identity, so a card skips renders only if the owner passes the same
 * `trip` object and a stable `onRemove`.
 */
export const TripCard = memo(function TripCard({ trip, i, onRemove }: TripCardProps) {
  const { nav } = useServices();

  function open() {
    const action = '(KA) Clicked Trip Card on Kivo Drive Home Screen';
    clicked(action, tripData(trip, i), { iterable: true });
    // Hands over the whole trip, so the next page can draw it without a request of its own for
    // these facts.
    nav.push('Loose', { screen: 'TripInfo', params: { trip, i } });
  }

  // `label` is what the user reads and `removal` what the events and the owner receive. They
  // differ in case, as in "Not the Driver" and "Not The Driver", so one can't stand in for the
  // other.
  const link = (label: string, removal: Removal) => (
    <Press
      py="s3"
      onPress={() => {
        // The space before the closing backtick is part of the event name that is sent.
        clicked(`(KA) Clicked '${removal}' on Trip Card `, tripData(trip, i));
        opened(`(KA) Opened '${removal}' Bottom Sheet`);
        // Nothing is deleted at this point; the owner decides what follows.
        onRemove(removal);
      }}
    >
      <Text preset="small medium" underline>
        {label}
      </Text>
    </Press>
  );

  const { startAddress, endAddress } = trip;
  // Needs both addresses. With just one, the route is left out of the spoken label rather than
  // read as half a sentence.
  const route = startAddress && endAddress ? `from ${startAddress} to ${endAddress}` : '';
  // `filter(Boolean)` drops empty parts, so a trip without a band or route reads as date and
  // length with a single comma between them.
  const spoken = [`Trip on ${dateOf(trip)}`, bandOf(trip), route, lengthOf(trip)].filter(Boolean).join(', ');
  // The links sit outside the large `Press`, so tapping one doesn't open the trip as well.
  // `overflow: 'hidden'` clips the map to the card's rounded corners.
  return (
    <Stack background="white" border="#EBEBEB" radius={10} mb={20} mx="s4" style={{ overflow: 'hidden' }}>
      <Press bounce={false} onPress={open} label={spoken}>
        {/* The map ignores touches, so that a tap on it opens the trip like a tap on the rest of the card. */}
        <Stack style={{ pointerEvents: 'none' }}>
          <TripMap trip={trip} isStill style={{ height: 200 }} />
        </Stack>
        <Stack row align="center" justify="between" p="s4" gap="s2">
          <Stack shrink>
            <Text preset="h4">{dateOf(trip)}</Text>
            <Text preset="small" color="secondary">
              {lengthOf(trip)}
            </Text>
          </Stack>
          <BandChip band={bandOf(trip)} />
        </Stack>
        <Divider noMargin />
        <TripBottomSheet tripsData={trip} />
      </Press>
      <Stack row justify="between" px="s4" pb="s2">
        {link('Not the Driver', 'Not The Driver')}
        {link('Delete Trip', 'Delete Trip')}
      </Stack>
    </Stack>
  );
});
