import type { StyleProp, ViewStyle } from 'react-native';
import { Captured } from '../../components/image/Captured';
import { RowIcon } from '../../components/image/RowIcon';
import { Stack } from '../../components/ui/Stack';
import { Text } from '../../components/ui/Text';
import type { DriveTrip } from '../../operations/driveResponses';
import { RouteMap } from '../../platform/maps';

const MARK_HEIGHT = 50;

const markOf = (label: string, icon: string) => (redraw?: () => void) => (
  <Captured value>
    <Stack align="center" justify="end" height={MARK_HEIGHT}>
      <Stack px="s2" radius="br20" background="white">
        <Text preset="small bold">{label}</Text>
      </Stack>
      <RowIcon url={icon} size={30} onLoad={redraw} />
    </Stack>
  </Captured>
);
const fromMark = markOf('From', 'images/reached.png');
const toMark = markOf('To', 'images/starting.png');

interface TripMapProps {
  trip: DriveTrip;
  isStill?: boolean;
  style?: StyleProp<ViewStyle>;
}

/** Renders nothing if the start or the end of the trip is missing. */
export const TripMap = ({ trip: { startLocation, endLocation }, ...props }: TripMapProps) =>
  startLocation && endLocation ? (
    <RouteMap
      {...props}
      from={startLocation}
      to={endLocation}
      markHeight={MARK_HEIGHT}
      fromMark={fromMark}
      toMark={toMark}
    />
  ) : null;
