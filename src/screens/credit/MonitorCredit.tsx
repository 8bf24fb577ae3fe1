import { useEffect } from 'react';
import { CustomImage } from '../../components/image/CustomImage';
import { pictureAddress } from '../../components/image/pictureAddress';
import { Container } from '../../components/layout/Container';
import { LayoutWrapper } from '../../components/layout/LayoutWrapper';
import { PageHeading } from '../../components/layout/PageHeading';
import { FeatureListItem } from '../../components/list/FeatureListItem';
import { Stack } from '../../components/ui/Stack';
import { Text } from '../../components/ui/Text';
import type { ScreenOf } from '../../constants/routes';
import { PayWallBottomSheets } from '../../domains/plans/PayWallBottomSheets';
import { usePayWall } from '../../domains/plans/usePayWall';
import { noteFirstVisit } from '../../domains/user/isExplored';
import { services } from '../../services/services';
import { stores } from '../../stores/stores';
import { clicked, opened, report } from '../../telemetry/events';
import { calendarDay, formatDateToDDMMMYYYY } from '../../utils/dates';
import { CreditScore } from './CreditScore';
import { wholeNumberOf } from './figures';
import { useCreditSummary } from './useCreditSummary';

interface Tool {
  title: string;
  subtitle: string;
  icon: string;
  screen: ScreenOf<'PostAuth'>;
  action: `(KA) ${string}`;
}

const monitorCreditList: Tool[] = [
  {
    title: 'Score factors',
    subtitle: 'Factors that impact your score',
    icon: 'steps_eeqslv.png',
    screen: 'ScoreFactors',
    action: '(KA) Clicked Score factors',
  },
  {
    title: 'What if?',
    subtitle: 'Simulate your score',
    icon: 'gauge_t4jmeu.png',
    screen: 'SimulateScore',
    action: '(KA) Clicked Simulate Score',
  },
  {
    title: 'Debt analysis',
    subtitle: 'Debt v/s income',
    icon: 'pie_j5l8st.png',
    screen: 'DebtAnalysis',
    action: '(KA) Clicked Debt analysis',
  },
  {
    title: 'Credit alerts',
    subtitle: 'Bureau notifications',
    icon: 'bell-2_lqxrxg.png',
    screen: 'CreditAlerts',
    action: '(KA) Clicked Credit Alerts',
  },
  {
    title: 'Accounts',
    subtitle: 'Loans and credit cards',
    icon: 'building_srqj8l.png',
    screen: 'MonitoredAccounts',
    action: '(KA) Clicked Accounts',
  },
];

const EXPERIAN = pictureAddress('kivo-app/images/experian.png');
const scoreNow = () => wholeNumberOf(stores.monitorCredit.data?.score?.value);

function pushMonitorCreditEvents({ screen, action }: Tool) {
  if (screen === 'SimulateScore') clicked(action, { score: scoreNow() });
  else report('clicked', action);
  services.nav.push('PostAuth', { screen });
}

export function MonitorCredit() {
  const { summary, fresh, isLoading, hasFailed, reload } = useCreditSummary({ isHome: true });
  const { payWall } = usePayWall('CreditMonitoring');
  const { value, status } = summary?.score ?? {};
  const updated = formatDateToDDMMMYYYY(calendarDay(summary?.lastUpdatedAt));

  useEffect(() => {
    const stored = stores.monitorCredit.data;
    const { value, status } = stored?.score ?? {};
    opened('(KA) Opened Monitor Credit Home Screen', { score: value });
    // Before the first response, a missing score isn't an error.
    if (!stored && !hasFailed) return;
    if (!status) opened('(KA) Opened Unable to Fetch Credit Score on Monitor Credit Home');
    if (status === 'NA') opened("(KA) Opened You don't have sufficient data on Monitor Credit Home");
  }, [fresh, hasFailed]);
  useEffect(() => {
    if (fresh) noteFirstVisit('creditMonitoring');
  }, [fresh]);

  return (
    <LayoutWrapper title="Credit Score" withSafeView withScroll>
      <PageHeading title="Monitor credit" />
      <Container>
        <Stack row align="center" justify="between" gap="s2" height={24}>
          <Text preset="small" color="secondary">
            {!!updated && `Last updated : ${updated}`}
          </Text>
          <CustomImage source={EXPERIAN} alt="Experian" style={{ width: 54, height: 18 }} />
        </Stack>
        <CreditScore score={wholeNumberOf(value)} status={status} isLoading={isLoading} onRetry={reload} />
        {monitorCreditList.map((tool, index) => (
          <FeatureListItem
            key={tool.screen}
            iconUri={`icons/${tool.icon}`}
            title={tool.title}
            subtitle={tool.subtitle}
            lastItem={index === monitorCreditList.length - 1}
            onPress={() => pushMonitorCreditEvents(tool)}
          />
        ))}
      </Container>
      <PayWallBottomSheets {...payWall} />
    </LayoutWrapper>
  );
}
