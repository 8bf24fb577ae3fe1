/*
 * Lists a trip's two addresses with a dotted line between them. It's plain content without a sheet
 * of its own, used inside the trip card and the trip page. A missing address leaves its icon with
 * no text.
 */
import { RowIcon } from '../../components/image/RowIcon';
import { Stack } from '../../components/ui/Stack';
import { Text } from '../../components/ui/Text';
import type { DriveTrip } from '../../operations/driveResponses';

const Address = ({ icon, text }: { icon: string; text?: string }) => (
  <Stack row align="center" gap="s1">
    <RowIcon url={icon} size={30} />
    <Text preset="small" shrink>
      {text}
    </Text>
  </Stack>
);

/** The start and end address of a trip. */
export const TripBottomSheet = ({ tripsData }: { tripsData: DriveTrip }) => (
  <Stack p={10}>
    <Address icon="images/reached.png" text={tripsData.startAddress} />
    <RowIcon url="images/dotted-line.png" size={30} />
    <Address icon="images/starting.png" text={tripsData.endAddress} />
  </Stack>
);
