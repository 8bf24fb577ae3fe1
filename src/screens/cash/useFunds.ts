import { usePendingDues } from '../../domains/wallet/usePendingDues';
import { stores } from '../../stores/stores';
import { useObserved } from '../../stores/useObserved';

const readStored = () => stores.user.fundsSummary ?? undefined;

/** Balances, limits and ways out for money: what is known at once, then what is new, unless that `hasFailed`. */
export function useFunds() {
  const { fundSummaryResp, hasFailed, reload } = usePendingDues();
  const funds = useObserved(readStored);
  return { funds, isFresh: !!fundSummaryResp, hasFailed: hasFailed && !fundSummaryResp, reload };
}
