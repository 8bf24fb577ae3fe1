import { pictureAddress } from '../../components/image/pictureAddress';
import { Container } from '../../components/layout/Container';
import { Divider } from '../../components/layout/Divider';
import { LayoutWrapper } from '../../components/layout/LayoutWrapper';
import { FeatureListItem } from '../../components/list/FeatureListItem';
import { FeatureListItemDimmer } from '../../components/skeleton/dimmers';
import { LoadFailed } from '../../components/status/LoadFailed';
import { Stack } from '../../components/ui/Stack';
import { CommonHeroCard } from '../../domains/budget/CommonHeroCard';
import { DayAhead } from '../../domains/budget/DayAhead';
import { useGraphQL } from '../../hooks/useGraphQL';
import { useParams } from '../../hooks/useParams';
import { getSecondaryCardImpactQuery } from '../../operations/feed';
import { calendarDay, formatDateToMMMDDYYYY, formatDateToYYYYMMDD } from '../../utils/dates';

interface UpcomingTransactionParams {
  projectionPageTitle: string;
  balanceAmount: number;
  /** The section of this day starts open. */
  date: string;
  /** The id of the account, or `undefined` for all accounts. */
  sourceId: string;
  /** 1: the balance goes up, 0: it goes down. */
  cardType: 0 | 1;
}

declare module '../../constants/routes' {
  interface ScreenParams {
    UpcomingTransaction: UpcomingTransactionParams;
  }
}

const looks = [
  { bgColor: '#FFF7ED', amountColor: 'rgba(244, 92, 96, 1)' },
  { bgColor: '#F4FFF8', amountColor: 'rgba(115, 196, 150, 1)' },
] as const;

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
  return days.map((day, index) => (
    <Stack key={day.date}>
      <DayAhead day={day} isOpen={calendarDay(day.date) === calendarDay(date)} />
      {index < days.length - 1 && <Divider noMargin />}
    </Stack>
  ));
}

/** Explains a projected balance: lists the expected transactions of each day. */
export default function UpcomingTransaction() {
  const { projectionPageTitle, balanceAmount, cardType = 0, ...params } = useParams<'UpcomingTransaction'>();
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
