import { useState } from 'react';
import { dataOf } from '../../api/dataOf';
import { isUnknown } from '../../api/graphQLFetcher';
import { showToast } from '../../components/toast/showToast';
import { loadFunds } from '../../domains/wallet/loadFunds';
import { type GraphQLFetch, useGraphQLFetch } from '../../hooks/useGraphQLFetch';
import { useLater } from '../../hooks/useLater';
import { getHalloweenCampaignStats, scratchCard } from '../../operations/rewards';
import { wonWith } from './stickers';

const AVAILED = 'SCRATCH_CARD_ALREADY_AWAILED';

/** Redeems the card. If that has happened before or the response is lost, the campaign's statistics have the amount. */
async function redeem(fetch: GraphQLFetch): Promise<{ amount: number } | { problem: string }> {
  const response = await fetch(scratchCard);
  const amount = dataOf(response)?.scratchHalloweenCard?.rewardAmount;
  if (amount) return { amount };
  const isAvailed = response?.isError && response.error.code === AVAILED;
  if (isAvailed || isUnknown(response)) {
    const stats = await fetch(getHalloweenCampaignStats);
    const won = wonWith(dataOf(stats)?.getHalloweenCampaignStats ?? {});
    if (won) return { amount: won };
  }
  return { problem: isAvailed ? 'Scratch card already availed' : 'Something went wrong.' };
}

interface Reward {
  amount?: number;
  loading?: boolean;
}

/** The reward under the card. It is requested at the first scratch. */
export function useScratchedReward(knownAmount?: number) {
  const fetch = useGraphQLFetch();
  const { later } = useLater();
  const [reward, setReward] = useState<Reward>({});
  const [isOpen, setIsOpen] = useState(false);
  /** The React key of the card. A new key shows a fresh card after a failed request. */
  const [card, setCard] = useState(1);

  async function start() {
    setReward({ loading: true });
    const outcome = await redeem(fetch);
    if ('amount' in outcome) {
      setReward(outcome);
      await loadFunds();
      return;
    }
    setReward({});
    setIsOpen(false);
    setCard((before) => before + 1);
    later(() => showToast({ type: 'error', message: outcome.problem }));
  }
  return {
    amount: knownAmount ?? reward.amount,
    isLoading: !knownAmount && !!reward.loading,
    revealed: !!knownAmount || isOpen,
    card,
    start,
    reveal: () => setIsOpen(true),
  };
}
