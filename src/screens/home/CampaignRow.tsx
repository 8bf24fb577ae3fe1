import { useGraphQLInFront } from '../../hooks/useGraphQL';
import { getHalloweenCampaignStats } from '../../operations/rewards';
import { useServices } from '../../services/useServices';
import { clicked } from '../../telemetry/events';
import { campaignLook } from './campaign';
import { HomeRow } from './HomeRow';

/** The seasonal contest. The row appears once the user's progress has loaded. */
export function CampaignRow() {
  const { nav } = useServices();
  const stats = useGraphQLInFront(getHalloweenCampaignStats).data?.getHalloweenCampaignStats;
  if (!stats) return null;
  const { reward, subtitle, actionLabel } = campaignLook(stats);
  return (
    <HomeRow
      title="Trick or Treat! contest"
      subtitle={subtitle}
      iconUri="icons/halloweanIcon.png"
      iconSize={60}
      actionLabel={actionLabel}
      onPress={() => {
        clicked('(KA) Clicked play trick or treat on Kivo Home');
        nav.push(
          'PostAuth',
          reward
            ? { screen: 'HalloweenRedeem', params: { rewardAmount: reward } }
            : { screen: 'Halloween', params: { comingFromNoteScreen: false } },
        );
      }}
    />
  );
}
