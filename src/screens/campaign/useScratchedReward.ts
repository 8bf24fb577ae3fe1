import { useState } from 'react';
import { dataOf } from '../../api/dataOf';
import { isUnknown } from '../../api/graphQLFetcher';
import { showToast } from '../../components/toast/showToast';
import { loadFunds } from '../../domains/wallet/loadFunds';
import { type GraphQLFetch, useGraphQLFetch } from '../../hooks/useGraphQLFetch';
import { useLater } from '../../hooks/useLater';
import { getHalloweenCampaignStats, scratchCard } from '../../operations/campaign';
import { wonWith } from './stickers';

const AVAILED = 'SCRATCH_CARD_ALREADY_AWAILED';

/** Has the card paid, once. Where nobody can say whether it did, what the person has won tells. */
async function redeem(fetch: GraphQLFetch): Promise<{ amount: number } | { problem: string }> {
  const answer = await fetch(scratchCard);
  const amount = dataOf(answer)?.scratchHalloweenCard?.rewardAmount;
  if (amount) return { amount };
  const isAvailed = answer?.isError && answer.error.code === AVAILED;
  if (isAvailed || isUnknown(answer)) {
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

/** What is under the card, which is asked for with the first scratch. */
export function useScratchedReward(known?: number) {
  const fetch = useGraphQLFetch();
  const { later } = useLater();
  const [reward, setReward] = useState<Reward>({});
  const [isOpen, setIsOpen] = useState(false);
  /** After a scratch in vain there is a new one. */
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
    amount: known ?? reward.amount,
    isLoading: !known && !!reward.loading,
    revealed: !!known || isOpen,
    card,
    start,
    reveal: () => setIsOpen(true),
  };
}
