import { isExplored } from '../../domains/user/isExplored';
import type { FundsSummary } from '../../operations/walletResponses';
import { openRewards } from '../../platform/rewardsView';
import { useServices } from '../../services/useServices';
import { stores } from '../../stores/stores';
import { useObserved } from '../../stores/useObserved';
import { clicked } from '../../telemetry/events';
import { currencyFormatted } from '../../utils/money';
import { HomeRow } from './HomeRow';

const readFlags = () => stores.session.getStatusData;

/** Shown only if the backend has enabled cashback. It is paid to a debit card, so users link one first. */
export function CashBackRow({ funds }: { funds?: FundsSummary }) {
  const { nav } = useServices();
  if (!useObserved(readFlags)?.doshEnabled) return null;
  const hasCard = !!funds?.totalDebitCardsLinked;

  function open() {
    clicked('(KA) Clicked Cashbacks on Kivo Home');
    if (!hasCard) return nav.push('PostAuth', { screen: 'DebitCard' });
    if (!isExplored('cashback')) return nav.push('PostAuth', { screen: 'CashBackCarousel' });
    openRewards(stores.session.doshJwtToken);
  }

  return (
    <HomeRow
      title="Up to 20% cash back"
      subtitle="On Grocery, Food etc."
      iconUri="icons/cashback-v2_d0qa7o"
      actionLabel={hasCard ? ` ${currencyFormatted(funds?.cashBackEarned ?? 0)}` : 'Link card'}
      onPress={open}
    />
  );
}
