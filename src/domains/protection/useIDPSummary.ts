import { useEffect } from 'react';
import { idProtectionQuery } from '../../operations/protection';
import type { MonitoredData } from '../../operations/protectionResponses';
import { stores } from '../../stores/stores';
import { useObserved } from '../../stores/useObserved';
import { refusalKind } from '../plans/refusalKind';
import { useMonitoredData } from './useMonitoredData';

/** Has to be the same object at each render, because effects depend on it. */
const NOTHING: MonitoredData = {};

const readStored = () => stores.idp.data;

/** The user's monitored data. Until it has loaded, this is the last response that any screen has received. */
export function useIDPSummary() {
  const { data, isLoading, hasFailed, error, reload } = useMonitoredData(idProtectionQuery);
  const stored = useObserved(readStored);
  const needsPlan = refusalKind(error?.message) === 'noProtection';
  // Data that was loaded before the plan ended must not be shown any more.
  const monitored = needsPlan ? undefined : data?.getIDPSummary?.infoMonitored;

  useEffect(() => {
    if (monitored) stores.idp.set(monitored);
  }, [monitored]);
  useEffect(() => {
    if (needsPlan) stores.idp.clear();
  }, [needsPlan]);

  return {
    // A response without data means that nothing is monitored.
    monitored: monitored ?? stored ?? (data && !needsPlan ? NOTHING : undefined),
    isLoading,
    hasFailed,
    error,
    reload,
  };
}
