import { usePendingDues } from '../../domains/wallet/usePendingDues';
import { readFunds } from '../../stores/readers';
import { useObserved } from '../../stores/useObserved';

/** Balances, limits and ways out for money: what is known at once, then what is new, unless that `hasFailed`. */
export function useFunds() {
  const { fundSummaryResp, hasFailed, reload } = usePendingDues();
  const funds = useObserved(readFunds);
  return { funds, isFresh: !!fundSummaryResp, hasFailed: hasFailed && !fundSummaryResp, reload };
}
