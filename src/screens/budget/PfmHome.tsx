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
  /** The part of the screen that a link opens, such as "budget-insights". */
  section: string;
  /** Set when the set-up has opened this screen. Going back then leads to Home instead of the set-up. */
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

function useGoBack(fromOnboarding?: boolean) {
  const { nav } = useServices();
  // When a link or `ManageSpends` opens this screen again, the parameter is missing, so it has to be remembered.
  const isFromSetUp = useRef(false);
  isFromSetUp.current ||= !!fromOnboarding;
  function goBack() {
    const leavesSetUp = isFromSetUp.current || stores.global.flow === ProcessFlow.NEW_PFM;
    if (leavesSetUp) nav.push('App', { screen: 'HomeNavigator' });
    else nav.pop();
  }
  useBackKey(() => {
    goBack();
    return true;
  });
  return goBack;
}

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
  const goBack = useGoBack(fromOnboarding);
  const bills = home && (home.upcomingSpends?.spends ?? []);

  useFocusEffect(useCallback(() => report('opened', '(KA) Opened Budget Screen '), []));

  // The insights load their first page again each time their tab opens, so the page number has to restart too.
  function openTab(next = tab) {
    if (next === tab) return;
    setTab(next);
    setInsightsPage(1);
  }
  // A link can also be followed while this screen is open, and more than once.
  useEffect(() => openTab(lookUp(tabOf, section)), [params]);

  const { later } = useLater();
  // A link can open this screen for users who haven't linked a bank yet.
  useEffect(() => {
    if (isWithoutBank) later(() => linkBank('replace'));
  }, [isWithoutBank]);
  const billsOpenedFor = useRef<unknown>(undefined);
  useEffect(() => {
    if (section !== 'budget-upcoming-bills' || !bills || billsOpenedFor.current === params) return;
    billsOpenedFor.current = params;
    later(() => {
      opened('(KA) Opened Upcoming Bills Screen');
      nav.push('Loose', { screen: 'PfmUpcomingBills' });
    });
  }, [params, bills]);

  function loadMoreInsights({ contentOffset, layoutMeasurement }: NativeScrollEvent) {
    const page = Math.floor(Math.floor(contentOffset.y) / Math.floor(layoutMeasurement.height));
    if (tab === INSIGHTS && page > insightsPage) setInsightsPage(page);
  }

  return (
    <LayoutWrapper
      title="Budget"
      withSafeView
      withScroll
      onBackPress={goBack}
      onMomentumScrollEnd={loadMoreInsights}
    >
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
          <HomeTabs current={tab} bills={bills?.length ?? 0} onChange={openTab} />
          <Stack pt="s6" pb="s8" style={{ minHeight: 400 }}>
            {tab === BUDGET && (
              <BudgetTab
                budget={categories.data && (categories.data.getAllCategories ?? {})}
                hasFailed={categories.hasFailed}
                onRetry={categories.reload}
                direction={direction}
                onDirectionChange={setDirection}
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
