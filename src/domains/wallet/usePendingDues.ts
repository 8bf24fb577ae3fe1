import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffect } from 'react';
import { useGraphQLInFront } from '../../hooks/useGraphQL';
import { fundsSummaryQuery } from '../../operations/shared';
import { stores } from '../../stores/stores';
import { PushEvent } from '../../telemetry/PushEvent';

/**
 * What the person owes, with all else that the summary of funds says: fresh each time the screen comes into view, and
 * whenever `refreshFlag` turns true. The summary is kept for everybody who shows a balance; a load that fails leaves
 * the last one.
 */
export function usePendingDues(refreshFlag?: boolean, screenName?: string) {
  const { data, isLoading, hasFailed, reload } = useGraphQLInFront(fundsSummaryQuery);
  const summary = data?.fundsSummary;

  useEffect(() => {
    if (summary) stores.user.setFundsSummary(summary);
  }, [summary]);
  useEffect(() => {
    if (refreshFlag) reload();
  }, [refreshFlag, reload]);
  useFocusEffect(
    useCallback(() => {
      if (screenName !== 'Home') return;
      const action = '(KA) Opened Kivo Home';
      PushEvent({ category: 'opened', action, label: action }, { iterable: true });
    }, [screenName]),
  );

  const dues = summary?.userDues;
  return {
    pendingDues: summary?.duesData?.amount,
    isUserDuesLoading: isLoading,
    isFundsLoading: isLoading,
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
    fundSummaryResp: data,
  };
}
