import { usePendingDues } from '../../domains/wallet/usePendingDues';
import { readFunds } from '../../stores/readers';
import { useObserved } from '../../stores/useObserved';

/** Balances, limits and ways to withdraw. `funds` are cached ones until the current ones have loaded (`isFresh`). */
export function useFunds() {
  const { fundSummaryResp, hasFailed, reload } = usePendingDues();
  const funds = useObserved(readFunds);
  return { funds, isFresh: !!fundSummaryResp, hasFailed: hasFailed && !fundSummaryResp, reload };
}
