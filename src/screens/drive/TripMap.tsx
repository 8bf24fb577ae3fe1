import type { StyleProp, ViewStyle } from 'react-native';
import { RenderIcon } from '../../components/image/RenderIcon';
import { Stack } from '../../components/ui/Stack';
import { Text } from '../../components/ui/Text';
import type { DriveTrip } from '../../operations/driveAnswers';
import { RouteMap } from '../../platform/maps';

const Mark = ({ label, icon }: { label: string; icon: string }) => (
  <Stack align="center">
    <Stack px="s2" radius="br20" background="white">
      <Text preset="small bold">{label}</Text>
    </Stack>
    <RenderIcon url={icon} size={30} />
  </Stack>
);

interface TripMapProps {
  trip: DriveTrip;
  isStill?: boolean;
  style?: StyleProp<ViewStyle>;
}

/** The way that a trip took. Without both its ends there is nothing to show. */
export const TripMap = ({ trip: { startLocation, endLocation }, ...props }: TripMapProps) =>
  startLocation && endLocation ? (
    <RouteMap
      {...props}
      from={startLocation}
      to={endLocation}
      fromMark={<Mark label="From" icon="images/reached.png" />}
      toMark={<Mark label="To" icon="images/starting.png" />}
    />
  ) : null;
