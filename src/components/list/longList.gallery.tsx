import { Specimen } from '../gallery/Specimen';
import { Icon } from '../icons/Icon';
import { LayoutWrapper } from '../layout/LayoutWrapper';
import { PageHeading } from '../layout/PageHeading';
import { NoRecords } from '../status/NoRecords';
import { Stack } from '../ui/Stack';
import { Text } from '../ui/Text';
import { FeatureListItem } from './FeatureListItem';
import { RowList } from './RowList';

const merchants = ['Corner Market', 'Harbor Fuel', 'Prairie Power', 'Tuesday Books', 'North Diner'];
const press = () => undefined;

type Row = { day: string } | { key: string; title: string; subtitle?: string; amount: string };

/** Each tenth row is a day, each third payment has no second line. */
const rows: Row[] = Array.from({ length: 2000 }, (_, place) =>
  place % 10 === 0
    ? { day: `Day ${place / 10 + 1}` }
    : {
        key: `payment-${place}`,
        title: merchants[(place * 7) % merchants.length]!,
        subtitle: place % 3 === 0 ? undefined : `Payment ${place}`,
        amount: `$${((place * 37) % 400) + 3}.${String((place * 53) % 100).padStart(2, '0')}`,
      },
);

const keyOf = (row: Row) => ('day' in row ? row.day : row.key);
const kindOf = (row: Row) => ('day' in row ? 'day' : 'payment');
const heightOf = (row: Row) => ('day' in row ? 38 : 76);

const icon = <Icon name="plus" size={22} />;

const drawRow = (row: Row) =>
  'day' in row ? (
    <Stack background="white" px="s4" pt="s4" pb="s1">
      <Text preset="small medium" color="secondary">
        {row.day}
      </Text>
    </Stack>
  ) : (
    <Stack background="white" px="s4" height={76} justify="center">
      <FeatureListItem
        title={row.title}
        subtitle={row.subtitle}
        actionLabel={row.amount}
        customIcon={icon}
        backgroundColor="kivoGreenLight"
        onPress={press}
      />
    </Stack>
  );

/** As long as lists get: what scrolls well here scrolls well everywhere. */
export default function LongListGallery() {
  return (
    <Specimen name="RowList in a page, 2,000 rows" wide height={720}>
      <LayoutWrapper title="Transactions" background="kivoGreenLight">
        <PageHeading title="All that moved" background="kivoGreenLight" />
        <RowList
          data={rows}
          keyOf={keyOf}
          kindOf={kindOf}
          heightOf={heightOf}
          renderRow={drawRow}
          empty={<NoRecords />}
        />
      </LayoutWrapper>
    </Specimen>
  );
}
