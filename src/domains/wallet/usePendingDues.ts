import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffect } from 'react';
import { useInView } from '../../hooks/onReturn';
import { useLoad } from '../../hooks/useLoad';
import { useSharedFetch } from '../../hooks/useSharedFetch';
import { fundsSummaryQuery } from '../../operations/wallet';
import { readFunds, readToken } from '../../stores/readers';
import { useObserved } from '../../stores/useObserved';
import { opened } from '../../telemetry/events';
import { storeFunds } from './loadFunds';

/**
 * The user's dues, and the rest of their funds summary. They reload when the screen comes into view and when
 * `refreshFlag` becomes true. The summary is stored for all screens that show a balance. If a request fails, the last
 * one stays.
 */
export function usePendingDues(refreshFlag?: boolean, screenName?: string) {
  const idToken = useObserved(readToken);
  const fetch = useSharedFetch();
  const load = useCallback(
    (isRefetch: boolean) => storeFunds(() => fetch(isRefetch)(fundsSummaryQuery, {})),
    [fetch, idToken],
  );
  const { loading, start } = useLoad(load);
  const { data, isLoading, hasFailed, reload } = loading;
  useInView(start);
  // When money has moved, the stored summary is newer than the one that this screen has loaded.
  const stored = useObserved(readFunds);
  const summary = data && (stored ?? data.fundsSummary);

  useEffect(() => {
    if (refreshFlag) reload();
  }, [refreshFlag, reload]);
  useFocusEffect(
    useCallback(() => {
      if (screenName !== 'Home') return;
      const action = '(KA) Opened Kivo Home';
      opened(action, undefined, { iterable: true });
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
    fundSummaryResp: summary && { fundsSummary: summary },
  };
}
