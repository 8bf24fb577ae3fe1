import { Specimen } from '../gallery/Specimen';
import { Icon } from '../icons/Icon';
import { LayoutWrapper } from '../layout/LayoutWrapper';
import { PageHeading } from '../layout/PageHeading';
import { NoRecords } from '../status/NoRecords';
import { Press } from '../ui/Press';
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

interface Note {
  key: string;
  lines: string[];
}

/** From one line to nine. */
const notes: Note[] = Array.from({ length: 500 }, (_, place) => ({
  key: `Note ${place + 1}`,
  lines: Array.from(
    { length: 1 + ((place * 5) % 9) },
    (_, line) => merchants[(place + line) % merchants.length]!,
  ),
}));

const drawNote = ({ key, lines }: Note) => (
  <Press label={key} background="white" p="s4" mb="s2" bounce={false} onPress={press}>
    <Text preset="h4">{key}</Text>
    {lines.map((line, at) => (
      <Text key={at}>{line}</Text>
    ))}
  </Press>
);

/** As long as lists get: what scrolls well here scrolls well everywhere. */
export default function LongListGallery() {
  return (
    <>
      <Specimen name="RowList in a page, 2,000 rows" wide height={720}>
        <LayoutWrapper title="Transactions" background="kivoGreenLight">
          <PageHeading title="All that moved" background="kivoGreenLight" />
          <RowList
            data={rows}
            keyOf={keyOf}
            kindOf={kindOf}
            usualHeight={76}
            renderRow={drawRow}
            empty={<NoRecords />}
          />
        </LayoutWrapper>
      </Specimen>
      <Specimen name="RowList with rows of any height" wide height={720}>
        <LayoutWrapper title="Notes" background="kivoGreenLight">
          <RowList
            data={notes}
            keyOf={({ key }) => key}
            usualHeight={180}
            renderRow={drawNote}
            header={<PageHeading title="All that was noted" background="kivoGreenLight" />}
            empty={<NoRecords />}
          />
        </LayoutWrapper>
      </Specimen>
    </>
  );
}
