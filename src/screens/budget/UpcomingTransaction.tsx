import { Accordion } from '../../components/accordion/Accordion';
import { pictureAddress } from '../../components/image/pictureAddress';
import { Container } from '../../components/layout/Container';
import { Divider } from '../../components/layout/Divider';
import { LayoutWrapper } from '../../components/layout/LayoutWrapper';
import { FeatureListItem } from '../../components/list/FeatureListItem';
import { FeatureListItemDimmer } from '../../components/skeleton/dimmers';
import { LoadFailed } from '../../components/status/LoadFailed';
import { Stack } from '../../components/ui/Stack';
import { Text } from '../../components/ui/Text';
import { CommonHeroCard } from '../../domains/budget/CommonHeroCard';
import { DailyExpenseCarousel } from '../../domains/budget/DailyExpenseCarousel';
import { useGraphQL } from '../../hooks/useGraphQL';
import { useParams } from '../../hooks/useParams';
import { getSecondaryCardImpactQuery } from '../../operations/feed';
import type { UpcomingDay } from '../../operations/feedAnswers';
import {
  calendarDay,
  formatDateToDDMMMYYYY,
  formatDateToMMMDDYYYY,
  formatDateToYYYYMMDD,
  weekdayOf,
} from '../../utils/dates';
import { currencyFormatted } from '../../utils/money';

interface UpcomingTransactionParams {
  projectionPageTitle: string;
  balanceAmount: number;
  /** Its section starts open. */
  date: string;
  /** Absent for all accounts. */
  sourceId: string;
  /** 1: the balance goes up, 0: it goes down. */
  cardType: 0 | 1;
}

const looks = [
  { bgColor: '#FFF7ED', amountColor: 'rgba(244, 92, 96, 1)' },
  { bgColor: '#F4FFF8', amountColor: 'rgba(115, 196, 150, 1)' },
] as const;

const Day = ({ day, isFirst, isOpen }: { day: UpcomingDay; isFirst: boolean; isOpen: boolean }) => {
  const date = calendarDay(day.date);
  return (
    <Accordion
      noMarginTop
      initialExpanded={isOpen}
      title={isFirst ? 'Tomorrow' : weekdayOf(date)}
      header={
        <Text preset="small" color="secondary">
          {formatDateToDDMMMYYYY(date)}
        </Text>
      }
      headerStyle={{ paddingVertical: 12 }}
      iconUri={`icons/${day.projectionLogoId}`}
      iconSize={24}
    >
      <DailyExpenseCarousel data={day.recurrentTransactions} />
      <Stack row justify="between" gap="s4" py="s4">
        <Text preset="small" color="secondary" shrink>
          Balance at the end of the day
        </Text>
        <Text preset="small semiBold">{currencyFormatted(day.projectedBalance)}</Text>
      </Stack>
    </Accordion>
  );
};

function Days({ date = '', sourceId = '' }: Partial<UpcomingTransactionParams>) {
  const input = { refDate: formatDateToYYYYMMDD(new Date()), sourceAccountId: sourceId };
  const { data, hasFailed, reload } = useGraphQL(getSecondaryCardImpactQuery, { variables: { input } });
  if (!data) {
    return hasFailed ? (
      <LoadFailed message="The coming days didn’t load." onRetry={reload} />
    ) : (
      <FeatureListItemDimmer />
    );
  }
  const days = data.getSecondaryCardImpact?.upcomingTransactions ?? [];
  return days.map((day, place) => (
    <Stack key={day.date}>
      <Day day={day} isFirst={place === 0} isOpen={calendarDay(day.date) === calendarDay(date)} />
      {place < days.length - 1 && <Divider noMargin />}
    </Stack>
  ));
}

/** Why the balance will be what it is: the coming days, one by one. */
export default function UpcomingTransaction() {
  const {
    projectionPageTitle,
    balanceAmount,
    cardType = 0,
    ...params
  } = useParams<UpcomingTransactionParams>();
  return (
    <LayoutWrapper title="Upcoming Transactions" withSafeView withScroll>
      <CommonHeroCard
        {...looks[cardType]}
        heading="Upcoming Transactions"
        imgUrl={pictureAddress('kivo-app/images/upcomingTrx.png')}
        title={projectionPageTitle}
        amount={balanceAmount}
        period={params.date && `on ${formatDateToMMMDDYYYY(calendarDay(params.date))}`}
      />
      <Container>
        <FeatureListItem
          hideIcon
          title="Upcoming transactions"
          subtitle="Here are your upcoming transactions and balance at the end of each day."
          maxContentWidth="100%"
          lastItem
        />
        <Days {...params} />
      </Container>
    </LayoutWrapper>
  );
}
