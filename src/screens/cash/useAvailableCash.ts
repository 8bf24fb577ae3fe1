import { useEffect, useState } from 'react';
import { CardStatus } from '../../constants/enums';
import { useUserData } from '../../domains/user/useUserData';
import { usePendingDues } from '../../domains/wallet/usePendingDues';
import { useGraphQL } from '../../hooks/useGraphQL';
import { fundsSummaryQuery } from '../../operations/shared';

/** What may be withdrawn, and what stands in its way. */
export function useAvailableCash() {
  const { data: user } = useUserData();
  const { pendingDues, isUserDuesLoading, hasFailed, reload } = usePendingDues();
  const funds = useGraphQL(fundsSummaryQuery);
  const summary = funds.data?.fundsSummary ?? undefined;
  const cardStatus = summary?.cardStatus;

  const untilVerified = user?.accessibleAmountTillDebitCardVerification;
  const available =
    cardStatus === CardStatus.VERIFIED
      ? summary?.flexVarnUsage?.availableFunds
      : untilVerified || summary?.withdrawalLimit;
  const [shown, setShown] = useState(0);
  useEffect(() => {
    if (available) setShown(available);
  }, [available]);

  const isHeld = cardStatus === CardStatus.PENDING || cardStatus === CardStatus.FAILED;
  return {
    summary,
    cardStatus,
    isHeld,
    shown,
    untilVerified,
    pendingDues,
    canWithdraw: !isHeld && !!available && available > 0 && pendingDues !== undefined && pendingDues <= 0,
    isLoading: funds.isLoading || isUserDuesLoading,
    hasFailed: (funds.hasFailed && !summary) || (hasFailed && pendingDues === undefined),
    reload: () => Promise.all([funds.reload(), reload()]),
  };
}
