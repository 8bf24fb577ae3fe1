import { CardStatus } from '../../constants/enums';
import { useUserData } from '../../domains/user/useUserData';
import { usePendingDues } from '../../domains/wallet/usePendingDues';

/** The amount that the user can withdraw, and what prevents a withdrawal. */
export function useAvailableCash() {
  const { data: user } = useUserData();
  const { pendingDues, fundSummaryResp, isFundsLoading, hasFailed, reload } = usePendingDues();
  const summary = fundSummaryResp?.fundsSummary;
  const cardStatus = summary?.cardStatus;

  const available =
    cardStatus === CardStatus.VERIFIED
      ? summary?.flexVarnUsage?.availableFunds
      : user?.accessibleAmountTillDebitCardVerification || summary?.withdrawalLimit;

  const isHeld = cardStatus === CardStatus.PENDING || cardStatus === CardStatus.FAILED;
  return {
    summary,
    cardStatus,
    isHeld,
    available: available ?? 0,
    pendingDues,
    canWithdraw: !isHeld && !!available && available > 0 && pendingDues !== undefined && pendingDues <= 0,
    isLoading: isFundsLoading,
    hasFailed: hasFailed && !summary,
    reload,
  };
}
