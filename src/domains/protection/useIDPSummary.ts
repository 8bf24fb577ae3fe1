import { useEffect } from 'react';
import { useGraphQL } from '../../hooks/useGraphQL';
import { idProtectionQuery } from '../../operations/shared';
import { stores } from '../../stores/stores';
import { useObserved } from '../../stores/useObserved';

const readKept = () => stores.idp.data;

/** What of the person's data is monitored: as it came last, on whichever page that was. */
export function useIDPSummary() {
  const { data, isLoading, error, reload } = useGraphQL(idProtectionQuery);
  const kept = useObserved(readKept);
  const monitored = data?.getIDPSummary?.infoMonitored;
  const needsPlan = !!error?.message?.includes('You need a Pro');

  useEffect(() => {
    if (monitored) stores.idp.set(monitored);
  }, [monitored]);
  useEffect(() => {
    if (needsPlan) stores.idp.clear();
  }, [needsPlan]);

  return { monitored: monitored ?? kept, isLoading, error: error?.message, errorCode: error?.code, reload };
}
