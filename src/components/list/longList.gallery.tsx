import { FlashList } from '@shopify/flash-list';
import { Specimen } from '../gallery/Specimen';
import { Icon } from '../icons/Icon';
import { LayoutWrapper } from '../layout/LayoutWrapper';
import { PageHeading } from '../layout/PageHeading';
import { Stack } from '../ui/Stack';
import { Text } from '../ui/Text';
import { FeatureListItem } from './FeatureListItem';

const merchants = ['Corner Market', 'Harbor Fuel', 'Prairie Power', 'Tuesday Books', 'North Diner'];
const press = () => undefined;

type Row = { day: string } | { title: string; subtitle?: string; amount: string };

/** Each tenth row is a day, each third payment has no second line. */
const rows: Row[] = Array.from({ length: 2000 }, (_, place) =>
  place % 10 === 0
    ? { day: `Day ${place / 10 + 1}` }
    : {
        title: merchants[(place * 7) % merchants.length]!,
        subtitle: place % 3 === 0 ? undefined : `Payment ${place}`,
        amount: `$${((place * 37) % 400) + 3}.${String((place * 53) % 100).padStart(2, '0')}`,
      },
);
const days = rows.flatMap((row, place) => ('day' in row ? [place] : []));

/** Rows are used again for others of their kind: a day never turns into a payment. */
const kindOf = (row: Row) => ('day' in row ? 'day' : row.subtitle ? 'payment' : 'short');

const icon = <Icon name="plus" size={22} />;

const drawRow = ({ item }: { item: Row }) =>
  'day' in item ? (
    <Stack background="white" px="s4" pt="s4" pb="s1">
      <Text preset="small medium" color="secondary">
        {item.day}
      </Text>
    </Stack>
  ) : (
    <Stack background="white" px="s4">
      <FeatureListItem
        title={item.title}
        subtitle={item.subtitle}
        actionLabel={item.amount}
        customIcon={icon}
        backgroundColor="kivoGreenLight"
        onPress={press}
      />
    </Stack>
  );

/** As long as lists get: what scrolls well here scrolls well everywhere. */
export default function LongListGallery() {
  return (
    <Specimen name="FlashList in a page, 2,000 rows" wide height={720}>
      <LayoutWrapper title="Transactions" background="kivoGreenLight">
        <FlashList
          data={rows}
          renderItem={drawRow}
          getItemType={kindOf}
          stickyHeaderIndices={days}
          ListHeaderComponent={<PageHeading title="All that moved" background="kivoGreenLight" />}
        />
      </LayoutWrapper>
    </Specimen>
  );
}
