import { useCallback, useState } from 'react';
import { dataOf } from '../../api/dataOf';
import { useGraphQLFetch } from '../../hooks/useGraphQLFetch';
import { getCreditScoreSummary } from '../../operations/credit';
import { watchUser } from '../../stores/session';
import { stores } from '../../stores/stores';

/** Refetches the credit summary, which all screens of credit monitoring read from the store. */
export function useCreditMonitor() {
  const fetch = useGraphQLFetch();
  const [loading, setLoading] = useState(false);
  const [error, setError] = useState('');

  const refreshCreditMonitor = useCallback(async () => {
    const isSameUser = watchUser();
    setLoading(true);
    const result = await fetch(getCreditScoreSummary);
    const summary = dataOf(result)?.getCreditScoreSummary;
    // The user may have signed out while this request ran.
    if (summary && isSameUser()) stores.monitorCredit.set(summary);
    // A success clears the last error.
    if (result) setError(result.isError ? (result.error.message ?? '') : '');
    setLoading(false);
  }, [fetch]);

  return { loading, refreshCreditMonitor, monitorCredit: stores.monitorCredit, error };
}
