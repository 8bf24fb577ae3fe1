import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffect, useRef, useState } from 'react';
import { useSharedFetch } from '../../hooks/useSharedFetch';
import type { FundsSummary } from '../../operations/moneyAnswers';
import { fundsSummaryQuery } from '../../operations/shared';
import { stores } from '../../stores/stores';
import { PushEvent } from '../../telemetry/PushEvent';

/**
 * What the person owes, with all else that the summary of funds says: fresh each time the screen comes into view, and
 * whenever `refreshFlag` turns true. A load that fails leaves the last summary as it was.
 */
export function usePendingDues(refreshFlag?: boolean, screenName?: string) {
  const fetch = useSharedFetch();
  const [summary, setSummary] = useState<FundsSummary>();
  const [isLoading, setIsLoading] = useState(false);
  const [hasFailed, setHasFailed] = useState(false);
  const latest = useRef(0);

  const load = useCallback(
    async (anew: boolean) => {
      const { idToken } = stores.session;
      latest.current += 1;
      const turn = latest.current;
      setIsLoading(true);
      const answer = await fetch(anew)(fundsSummaryQuery);
      if (turn !== latest.current) return;
      const fresh = answer && !answer.isError ? answer.data?.fundsSummary : undefined;
      // An answer that comes after a sign-out belongs to somebody who has left.
      if (fresh && stores.session.idToken === idToken) {
        stores.user.setFundsSummary(fresh);
        setSummary(fresh);
      }
      setHasFailed(!fresh);
      setIsLoading(false);
    },
    [fetch],
  );

  const reload = useCallback(() => load(true), [load]);

  useFocusEffect(
    useCallback(() => {
      if (screenName === 'Home') {
        const action = '(KA) Opened Kivo Home';
        PushEvent({ category: 'opened', action, label: action }, { iterable: true });
      }
      load(false);
    }, [load, screenName]),
  );
  useEffect(() => {
    if (refreshFlag) reload();
  }, [refreshFlag, reload]);

  const dues = summary?.userDues;
  return {
    pendingDues: summary?.duesData?.amount,
    isUserDuesLoading: isLoading,
    isFundsLoading: isLoading,
    /** The last load brought nothing; what is shown may be old, or missing. */
    hasFailed,
    reload,
    subscriptionDueAmount: dues?.subscriptionDueAmount ?? 0,
    lateFeeAmount: dues?.lateFeeAmount ?? 0,
    overDueAmount: dues?.overDueAmount ?? 0,
    upcomingDueAmount: dues?.upcomingDueAmount ?? 0,
    subscriptionPayments: dues?.subscriptionPayments ?? [],
    lateFeePayments: dues?.lateFeePayments ?? [],
    pendingPayments: dues?.pendingPayments ?? [],
    upcomingPayments: dues?.upcomingPayments ?? [],
    fundSummaryResp: summary && { fundsSummary: summary },
  };
}
