import { useEffect } from 'react';
import type { MonitoredData } from '../../operations/answers';
import { idProtectionQuery } from '../../operations/shared';
import { stores } from '../../stores/stores';
import { useObserved } from '../../stores/useObserved';
import { refusalKind } from '../plans/refusalKind';
import { useWatched } from './useWatched';

/** The same object at each render: effects depend on it. */
const NOTHING: MonitoredData = {};

const readKept = () => stores.idp.data;

/** What of the person's data is monitored: as it came last, on whichever page that was. */
export function useIDPSummary() {
  const { data, isLoading, hasFailed, error, reload } = useWatched(idProtectionQuery);
  const kept = useObserved(readKept);
  const needsPlan = refusalKind(error?.message) === 'noProtection';
  // What came before the plan ended is nobody's any more.
  const monitored = needsPlan ? undefined : data?.getIDPSummary?.infoMonitored;

  useEffect(() => {
    if (monitored) stores.idp.set(monitored);
  }, [monitored]);
  useEffect(() => {
    if (needsPlan) stores.idp.clear();
  }, [needsPlan]);

  return {
    // A response without any groups is a response: nothing is monitored.
    monitored: monitored ?? kept ?? (data && !needsPlan ? NOTHING : undefined),
    isLoading,
    hasFailed,
    error: error?.message,
    errorCode: error?.code,
    reload,
  };
}
