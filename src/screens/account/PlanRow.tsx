import { SettingItemDimmer } from '../../components/skeleton/dimmers';
import { LoadFailed } from '../../components/status/LoadFailed';
import { ProcessFlow } from '../../constants/enums';
import { useGraphQLInFront } from '../../hooks/useGraphQL';
import type { Membership } from '../../operations/planResponses';
import { getSubscriptionQuery } from '../../operations/plans';
import { useServices } from '../../services/useServices';
import { stores } from '../../stores/stores';
import { clicked } from '../../telemetry/events';
import { formatDateToDDMMMYYYY } from '../../utils/dates';
import { LinkRow } from './LinkRow';

function textsOf({ status, subscriptionFees, startDate }: NonNullable<Membership['subscription']>) {
  if (status === 'INACTIVE') return { title: 'Available plans', subtitle: 'Start for free' };
  return {
    title: subscriptionFees ? `$ ${subscriptionFees}/month` : 'Available plans',
    subtitle: startDate ? `Since ${formatDateToDDMMMYYYY(startDate)}` : undefined,
  };
}

export function PlanRow() {
  const { nav } = useServices();
  const { data, isLoading, hasFailed, reload } = useGraphQLInFront(getSubscriptionQuery);
  const subscription = data?.manageSubscription?.subscription ?? {};

  function open() {
    clicked('(KA) Clicked Subscription on Kivo Profile');
    if (subscription.status !== 'INACTIVE') return nav.push('PostAuth', { screen: 'Subscription' });
    stores.global.setFlow(ProcessFlow.DIRECT_SUBSCRIBE);
    nav.push('PostAuth', { screen: 'ChoosePlan' });
  }

  // Without a response the user may have a plan already, so the row must not offer one.
  if (hasFailed && !data)
    return <LoadFailed compact onRetry={reload} message="We couldn’t load your plan." />;
  if (isLoading) return <SettingItemDimmer />;
  return <LinkRow {...textsOf(subscription)} icon="icons/Frame-8_hewyqh" onPress={open} />;
}
