import { useRef } from 'react';
import { ScrollView } from 'react-native';
import { BarChart } from '../../components/charts/BarChart';
import { Container } from '../../components/layout/Container';
import { LayoutWrapper } from '../../components/layout/LayoutWrapper';
import { PageHeading } from '../../components/layout/PageHeading';
import { FeatureListItem } from '../../components/list/FeatureListItem';
import { Stack } from '../../components/ui/Stack';
import { Text } from '../../components/ui/Text';
import { spacing } from '../../constants/tokens';
import { useReported } from '../../hooks/useOpened';
import { windowWidth } from '../../platform/screen';
import { calendarDay, formatDateToDDMMMYYYY } from '../../utils/dates';
import { pointsText, scoresByMonth } from './progress';
import { useCreditPart } from './useCreditPart';

const CARD_WIDTH = windowWidth - 2 * spacing.s4;
/** The smallest width at which a month is readable. */
const MIN_MONTH_WIDTH = 44;
/** If not all months fit, the one at the edge is cut in half, so that users see that they can scroll. */
const widthOf = (months: number) =>
  months * MIN_MONTH_WIDTH <= CARD_WIDTH
    ? CARD_WIDTH
    : (months * CARD_WIDTH) / (Math.floor(CARD_WIDTH / MIN_MONTH_WIDTH - 0.5) + 0.5);

const Row = ({ title, value, lastItem }: { title: string; value: string; lastItem?: boolean }) => (
  <FeatureListItem hideIcon isChildrenWhole allowTitleWrap title={title} lastItem={lastItem}>
    <Text>{value}</Text>
  </FeatureListItem>
);

export function CreditProgress() {
  useReported('opened', '(KA) Opened credit progress');
  const { part, fallback, summary } = useCreditPart('creditProgress');
  const list = useRef<ScrollView>(null);
  const months = scoresByMonth(part?.scoreHistory);
  const updated = formatDateToDDMMMYYYY(calendarDay(summary?.lastUpdatedAt));
  const joined = formatDateToDDMMMYYYY(part?.joinedAt);
  return (
    <LayoutWrapper title="Credit progress" withSafeView withScroll>
      <PageHeading
        title="Credit progress"
        subTitle="See your history by each month and see how have you improved"
      />
      {fallback ?? (
        <Container>
          <Stack radius="br60" background="#F7FEE7" style={{ overflow: 'hidden' }}>
            <ScrollView
              ref={list}
              horizontal
              tabIndex={0}
              aria-label="Score by month"
              showsHorizontalScrollIndicator={false}
              // Starts at the newest month.
              onContentSizeChange={() => list.current?.scrollToEnd({ animated: false })}
            >
              <Stack width={widthOf(months.length)}>
                <BarChart chartId="creditProgress" chartData={{ data: months }} />
              </Stack>
            </ScrollView>
          </Stack>
          <Stack mt="s4" mb="s8">
            {!!updated && <Row title="Last updated on" value={updated} />}
            <Row title="Updates" value="Monthly" />
            <Row
              title="Progress since joining kivo"
              value={pointsText(part?.progressSinceJoin)}
              lastItem={!joined}
            />
            {!!joined && <Row title="Joining date" value={joined} lastItem />}
          </Stack>
        </Container>
      )}
    </LayoutWrapper>
  );
}
