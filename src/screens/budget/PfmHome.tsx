import { useFocusEffect, useRoute } from '@react-navigation/native';
import { useCallback, useEffect, useRef, useState } from 'react';
import type { NativeScrollEvent } from 'react-native';
import { LayoutWrapper } from '../../components/layout/LayoutWrapper';
import { PageHeading } from '../../components/layout/PageHeading';
import { LoadFailed } from '../../components/status/LoadFailed';
import { Stack } from '../../components/ui/Stack';
import { ProcessFlow } from '../../constants/enums';
import PfmUpcomingBills from '../../domains/budget/PfmUpcomingBills';
import { PayWallBottomSheets } from '../../domains/plans/PayWallBottomSheets';
import { usePayWall } from '../../domains/plans/usePayWall';
import { useBackKey } from '../../hooks/useBackKey';
import { useGraphQLInFront } from '../../hooks/useGraphQL';
import { useLater } from '../../hooks/useLater';
import { useParams } from '../../hooks/useParams';
import { getAllCategories } from '../../operations/budget';
import { useServices } from '../../services/useServices';
import { stores } from '../../stores/stores';
import { opened, report } from '../../telemetry/events';
import { formatDateToYYYYMM } from '../../utils/dates';
import { lookUp } from '../../utils/records';
import { AccountPicker } from './AccountPicker';
import { BalanceCarousel } from './BalanceCarousel';
import { BudgetTab, type Direction } from './BudgetTab';
import { CardSheet } from './CardSheet';
import { DaySheet } from './DaySheet';
import { HomeTabs } from './HomeTabs';
import { linkBank } from './linkBank';
import { PFMHomeDimmer } from './PFMHomeDimmer';
import { PfmInsights } from './PfmInsights';
import { usePfmHome } from './usePfmHome';

interface PfmHomeParams {
  /** What to show first, as links name it. */
  section: string;
  /** Opened by the set-up: the way back leads past it. */
  fromOnboarding: boolean;
}

declare module '../../constants/routes' {
  interface ScreenParams {
    PfmHome: PfmHomeParams;
  }
}

const BUDGET = 0;
const INSIGHTS = 1;
const BILLS = 2;
const tabOf: Record<string, number | undefined> = {
  home: BUDGET,
  'budget-insights': INSIGHTS,
  'budget-transactions': BILLS,
};

function useWayBack(fromOnboarding?: boolean) {
  const { nav } = useServices();
  // Whoever returns to this page, by a link or with new limits, doesn't say it again.
  const isFromSetUp = useRef(false);
  isFromSetUp.current ||= !!fromOnboarding;
  function goBack() {
    const isOver = isFromSetUp.current || stores.global.flow === ProcessFlow.NEW_PFM;
    if (isOver) nav.push('App', { screen: 'HomeNavigator' });
    else nav.pop();
  }
  useBackKey(() => {
    goBack();
    return true;
  });
  return goBack;
}

/** The budget: what is there, what will be, and how the month goes. */
export default function PfmHome() {
  const { params } = useRoute();
  const { section = '', fromOnboarding } = useParams<'PfmHome'>();
  const { nav } = useServices();
  const { home, isWithoutBank, hasFailed, reload, ...shown } = usePfmHome();
  const { balance, account, tiles, openPicker, openTile, sheets } = shown;
  const input = { refDate: formatDateToYYYYMM(new Date()), isBudgetCategory: true };
  const categories = useGraphQLInFront(getAllCategories, { variables: { input } });
  const { payWall } = usePayWall('PFM');
  const [tab, setTab] = useState(lookUp(tabOf, section) ?? BUDGET);
  const [direction, setDirection] = useState<Direction>('inflow');
  const [insightsPage, setInsightsPage] = useState(1);
  const goBack = useWayBack(fromOnboarding);
  const bills = home && (home.upcomingSpends?.spends ?? []);

  useFocusEffect(useCallback(() => report('opened', '(KA) Opened Budget Screen '), []));

  // The insights begin anew with their tab, and so does the way through them.
  function turnTo(next = tab) {
    if (next === tab) return;
    setTab(next);
    setInsightsPage(1);
  }
  // A link can reach the page that is open already, and the same link may come again.
  useEffect(() => turnTo(lookUp(tabOf, section)), [params]);

  const { later } = useLater();
  // A link leads here past the way on which a bank is linked first.
  useEffect(() => {
    if (isWithoutBank) later(() => linkBank('replace'));
  }, [isWithoutBank]);
  const ledFor = useRef<unknown>(undefined);
  useEffect(() => {
    if (section !== 'budget-upcoming-bills' || !bills || ledFor.current === params) return;
    ledFor.current = params;
    later(() => {
      opened('(KA) Opened Upcoming Bills Screen');
      nav.push('Loose', { screen: 'PfmUpcomingBills' });
    });
  }, [params, bills]);

  function goOn({ contentOffset, layoutMeasurement }: NativeScrollEvent) {
    const page = Math.floor(Math.floor(contentOffset.y) / Math.floor(layoutMeasurement.height));
    if (tab === INSIGHTS && page > insightsPage) setInsightsPage(page);
  }

  return (
    <LayoutWrapper title="Budget" withSafeView withScroll onBackPress={goBack} onMomentumScrollEnd={goOn}>
      <PageHeading title="Budget" background="white" />
      {!home &&
        (hasFailed ? <LoadFailed message="Your budget didn’t load." onRetry={reload} /> : <PFMHomeDimmer />)}
      {home && (
        <>
          <BalanceCarousel
            balance={balance}
            selectedBankAccountData={account}
            balanceProjections={tiles}
            onBankAccountPress={openPicker}
            onProjectionCardPress={openTile}
          />
          <HomeTabs current={tab} bills={bills?.length ?? 0} onChange={turnTo} />
          <Stack pt="s6" pb="s8" style={{ minHeight: 400 }}>
            {tab === BUDGET && (
              <BudgetTab
                budget={categories.data && (categories.data.getAllCategories ?? {})}
                hasFailed={categories.hasFailed}
                onRetry={categories.reload}
                direction={direction}
                onTurn={setDirection}
              />
            )}
            {tab === INSIGHTS && <PfmInsights index={insightsPage} />}
            {tab === BILLS && <PfmUpcomingBills nestedComponent data={bills} />}
          </Stack>
        </>
      )}
      <AccountPicker {...sheets.picker} />
      <DaySheet {...sheets.day} />
      <CardSheet {...sheets.card} />
      <PayWallBottomSheets {...payWall} />
    </LayoutWrapper>
  );
}
