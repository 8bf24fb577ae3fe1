/*
 * Feeds two generated data sets to `RowList`: 2,000 rows that mix days and payments, and 500 notes
 * of varying height. Both are computed from the index when the module loads, so they are the same
 * each time. The key and drawing functions for the first list stand outside the component and keep
 * their identity between renders.
 */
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

/**
 * Picked by remainder, so the array must not be empty. For payment 1, 7 % 5 = 2 gives "Prairie
 * Power", and its amount is 37 + 3 dollars and 53 cents, "$40.53".
 */
const merchants = ['Corner Market', 'Harbor Fuel', 'Prairie Power', 'Tuesday Books', 'North Diner'];
const press = () => undefined;

/**
 * There is no tag field: the presence of `day` tells the two shapes apart, so a payment must never
 * get a property of that name.
 */
type Row = { day: string } | { key: string; title: string; subtitle?: string; amount: string };

/** Every tenth row is a day, and every third payment has no subtitle. */
const rows: Row[] = Array.from({ length: 2000 }, (_, index) =>
  index % 10 === 0
    ? { day: `Day ${index / 10 + 1}` }
    : {
        key: `payment-${index}`,
        title: merchants[(index * 7) % merchants.length]!,
        subtitle: index % 3 === 0 ? undefined : `Payment ${index}`,
        amount: `$${((index * 37) % 400) + 3}.${String((index * 53) % 100).padStart(2, '0')}`,
      },
);

/**
 * Keys must be unique across both shapes; "Day 2" and "payment-2" can't collide.
 */
const keyOf = (row: Row) => ('day' in row ? row.day : row.key);
const kindOf = (row: Row) => ('day' in row ? 'day' : 'payment');

/**
 * One element shared by all payments, so React can skip it when a row renders again.
 */
const icon = <Icon name="plus" size={22} />;

/**
 * The payment height of 76 matches the `usualHeight` given to the list below; change them
 * together. Day rows take their height from their content.
 */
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

/**
 * `key` is also the visible heading and the label of the note.
 */
interface Note {
  key: string;
  lines: string[];
}

/** Notes of one to nine lines. */
const notes: Note[] = Array.from({ length: 500 }, (_, index) => ({
  key: `Note ${index + 1}`,
  lines: Array.from(
    { length: 1 + ((index * 5) % 9) },
    (_, line) => merchants[(index + line) % merchants.length]!,
  ),
}));

/**
 * Lines are keyed by position because names repeat: "Note 2" has 1 + 5 = 6 lines from five names,
 * so "Harbor Fuel" appears twice.
 */
const drawNote = ({ key, lines }: Note) => (
  <Press label={key} background="white" p="s4" mb="s2" bounce={false} onPress={press}>
    <Text preset="h4">{key}</Text>
    {lines.map((line, at) => (
      <Text key={at}>{line}</Text>
    ))}
  </Press>
);

/** As long as lists get in the app, to check how smoothly they scroll. */
export default function LongListGallery() {
  // The first list has its page heading beside it in the layout, the second passes it as `header`.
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
