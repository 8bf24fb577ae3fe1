import { useGraphQLInFront } from '../../hooks/useGraphQL';
import type { BoostOffer } from '../../operations/rewardResponses';
import { getCashBoostData, getCashBoostHistory } from '../../operations/rewards';

const withStatus = (offers: readonly BoostOffer[] | undefined, expected: string) =>
  offers?.filter(({ status }) => status === expected) ?? [];

export function useBoosts() {
  const offers = useGraphQLInFront(getCashBoostData);
  const history = useGraphQLInFront(getCashBoostHistory);
  const offered = offers.data && (offers.data.getCashboostOffers ?? []);
  const past = history.data && (history.data.getCashboostHistory ?? []);
  return {
    offered,
    unlocked: withStatus(offered, 'Unlocked'),
    locked: withStatus(offered, 'Locked'),
    past,
    isLoading: offers.isLoading || history.isLoading,
    hasFailed: offers.hasFailed || history.hasFailed,
    reload: () => Promise.all([offers.reload(), history.reload()]),
  };
}
