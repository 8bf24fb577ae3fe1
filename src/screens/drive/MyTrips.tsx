/*
 * Shows a driver's totals in a row of three equal columns: miles, trips and days. `MyTrips` picks
 * the numbers and `GridItem` draws them, turning a missing one into 0, so the row keeps its shape
 * before data arrives.
 */
import { CustomImage } from '../../components/image/CustomImage';
import { pictureAddress } from '../../components/image/pictureAddress';
import { Divider } from '../../components/layout/Divider';
import { Stack } from '../../components/ui/Stack';
import { Text } from '../../components/ui/Text';
import { screenWidth } from '../../platform/screen';

interface GridItemProps {
  imageUrl: string;
  title?: number | null;
  subtitle: string;
  /** Draws a line on the left side. */
  border?: boolean;
}

/**
 * The edge of the square icons, 20 on a screen 400 wide.
 */
const side = screenWidth * 0.05;

/**
 * The left border is 1 wide even when it's hidden, only transparent, so the columns keep the same
 * inner width. Long numbers shrink to at most half their font size to stay on one line.
 */
const GridItem = ({ imageUrl, title, subtitle, border = true }: GridItemProps) => (
  <Stack
    fill
    align="center"
    py={10}
    my={10}
    style={{ borderLeftWidth: 1, borderLeftColor: border ? '#E5E7EB' : 'transparent' }}
  >
    <CustomImage source={pictureAddress(`kivo-app/${imageUrl}`)} style={{ width: side, height: side }} />
    <Text
      preset="heading"
      align="center"
      mt={10}
      numberOfLines={1}
      adjustsFontSizeToFit
      minimumFontScale={0.5}
      style={{ width: '92%' }}
    >
      {title ?? 0}
    </Text>
    <Text align="center" preset="small" color="secondary">
      {subtitle}
    </Text>
  </Stack>
);

interface MyTripsProps {
  distanceMiles?: number | null;
  tripsCount?: number;
  uniqueDrivingDays?: number;
  /** The trips in the list. Their number replaces `tripsCount`, which also counts trips that aren't listed. */
  newTrips?: readonly unknown[];
}

/**
 * The list wins whenever it's given, even if it's empty: `[]` has length 0, which `??` keeps, so
 * the column shows 0 and not `tripsCount`. Only an absent list falls back to the count.
 */
export const MyTrips = ({ distanceMiles, tripsCount, uniqueDrivingDays, newTrips }: MyTripsProps) => (
  <Stack>
    <Text role="heading" preset="heading">
      My trips
    </Text>
    <Stack row>
      <GridItem
        imageUrl="images/Group_39122.png"
        title={distanceMiles}
        subtitle="Total Miles"
        border={false}
      />
      <GridItem
        imageUrl="images/Group_2914.png"
        title={newTrips?.length ?? tripsCount}
        subtitle="Total Trips"
      />
      <GridItem imageUrl="images/calendar.png" title={uniqueDrivingDays} subtitle="Total Days" />
    </Stack>
    <Divider />
  </Stack>
);
