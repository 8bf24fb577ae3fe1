import { type ReactNode, useEffect, useMemo, useState } from 'react';
import { ScrollView } from 'react-native';
import { LayoutWrapper } from '../../../components/layout/LayoutWrapper';
import { Box } from '../../../components/skeleton/Box';
import { SettingItemDimmer } from '../../../components/skeleton/dimmers';
import { LoadFailed } from '../../../components/status/LoadFailed';
import { SwipeTabs } from '../../../components/tabs/SwipeTabs';
import { Stack } from '../../../components/ui/Stack';
import { useGraphQL, useGraphQLLater } from '../../../hooks/useGraphQL';
import { useParams } from '../../../hooks/useParams';
import { getSecondaryCardImpactQuery, getSecondaryCardQuery } from '../../../operations/feed';
import type { PrimaryCard, SecondaryCardRecord } from '../../../operations/feedResponses';
import { screenWidth } from '../../../platform/screen';
import { checkNotificationPermissions } from '../../../push/push';
import { stores } from '../../../stores/stores';
import { opened, report } from '../../../telemetry/events';
import { formatDateToYYYYMMDD } from '../../../utils/dates';
import { lookUp } from '../../../utils/records';
import { SecondaryCardDetails } from './SecondaryCardDetails';
import { SecondaryCardHero } from './SecondaryCardHero';
import { isAboutBalance, SecondaryCardImpact } from './SecondaryCardImpact';
import { SecondaryCardRecommendations } from './SecondaryCardRecommendations';

interface SecondaryCardParams {
  card: PrimaryCard;
  /** Where the user tapped the card. */
  flowName: 'insights' | 'Feed';
}

declare module '../../../constants/routes' {
  interface ScreenParams {
    SecondaryCard: SecondaryCardParams;
  }
}

const NO_CARD: PrimaryCard = { _id: '' };

const labels = ['Details', 'Impact', 'Recommendations'] as const;
const IMPACT = 1;
const RECOMMENDATIONS = 2;
const firstTabs: Record<string, number | undefined> = {
  nsf_fee_charged: RECOMMENDATIONS,
  atm_withdrawal_fee_charged: RECOMMENDATIONS,
  overdraft_fee_charged: RECOMMENDATIONS,
  overpaid_subscription: IMPACT,
  overdraft_likely: IMPACT,
};

/** Updates the saved permission, because the recommendations tell users to turn on notifications unless they are on. */
async function savePermission() {
  const { status } = await checkNotificationPermissions();
  if (status === 'granted') stores.settings.setNotificationPermissionGranted(true);
}

const SecondaryCardDimmer = () => (
  <Stack px={20}>
    <Box height={160} width={screenWidth - 40} />
    <Stack row my="s4">
      <Box height={30} hasNext />
      <Box height={30} hasNext />
      <Box height={30} />
    </Stack>
    {Array.from({ length: 6 }, (_, index) => (
      <SettingItemDimmer key={index} />
    ))}
  </Stack>
);

const Tab = ({ children }: { children: ReactNode }) => (
  <ScrollView tabIndex={0} contentContainerStyle={{ flexGrow: 1, paddingTop: 16, paddingBottom: 32 }}>
    {children}
  </ScrollView>
);

interface LoadedProps {
  /** The card in the feed that opened this screen. */
  from: PrimaryCard;
  card: SecondaryCardRecord;
}

function Loaded({ from, card }: LoadedProps) {
  const { cardKey = '', cardName, sourceAccountId } = from;
  const [current, setCurrent] = useState(lookUp(firstTabs, cardKey) ?? 0);
  const [input] = useState(() => ({
    refDate: formatDateToYYYYMMDD(new Date()),
    ...(sourceAccountId && { sourceAccountId }),
  }));
  const { loading, start } = useGraphQLLater(getSecondaryCardImpactQuery, { variables: { input } });
  useEffect(() => {
    if (isAboutBalance(cardKey)) start();
  }, [start]);
  const { data, hasFailed, reload } = loading;
  const impact = data?.getSecondaryCardImpact ?? undefined;

  useEffect(
    () => report('clicked', `(KA) Clicked ${labels[current]} on Sec Card`, { card: cardName }),
    [current, impact],
  );

  const onRetry = hasFailed && !data ? reload : undefined;
  const tabs = useMemo(
    () =>
      [
        <SecondaryCardDetails key="details" card={card} />,
        <SecondaryCardImpact key="impact" card={card} upcomingImpact={impact} onRetry={onRetry} />,
        <SecondaryCardRecommendations key="recommendations" card={card} />,
      ].map((content, index) => ({ label: labels[index]!, page: <Tab>{content}</Tab> })),
    [card, impact, onRetry],
  );
  return (
    <>
      <SecondaryCardHero card={card} />
      <SwipeTabs look="text" current={current} onChange={setCurrent} tabs={tabs} />
    </>
  );
}

/** The details screen of a card in the feed. */
export default function SecondaryCard() {
  const { card: from = NO_CARD, flowName } = useParams<'SecondaryCard'>();
  const { secondaryCardId, cardName, primaryCardInfo } = from;
  const variables = { input: { secondaryCardId } };
  const { data, hasFailed, reload } = useGraphQL(getSecondaryCardQuery, { variables });

  useEffect(() => {
    if (!cardName) return;
    opened('(KA) Opened Secondary card', {
      cardName,
      heroText: primaryCardInfo?.heroText ?? '',
      merchantName: primaryCardInfo?.merchantName ?? '',
      flowName: flowName === 'insights' ? 'PFM' : 'Feed',
    });
  }, [secondaryCardId]);
  useEffect(() => void savePermission().catch(() => undefined), [secondaryCardId]);

  const card = data?.getSecondaryCard;
  return (
    <LayoutWrapper title=" " withSafeView>
      {card ? (
        <Loaded from={from} card={card} />
      ) : data || hasFailed ? (
        <LoadFailed message="This page didn’t load." onRetry={reload} />
      ) : (
        <SecondaryCardDimmer />
      )}
    </LayoutWrapper>
  );
}
