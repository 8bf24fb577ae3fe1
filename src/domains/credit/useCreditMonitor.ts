import { useCallback, useState } from 'react';
import { dataOf } from '../../api/dataOf';
import { useGraphQLFetch } from '../../hooks/useGraphQLFetch';
import { getCreditScoreSummary } from '../../operations/credit';
import { watchPerson } from '../../stores/session';
import { stores } from '../../stores/stores';

/** Brings the credit summary that all pages of credit monitoring read up to date, on request. */
export function useCreditMonitor() {
  const fetch = useGraphQLFetch();
  const [loading, setLoading] = useState(false);
  const [error, setError] = useState('');

  const refreshCreditMonitor = useCallback(async () => {
    const isSameUser = watchPerson();
    setLoading(true);
    const answer = await fetch(getCreditScoreSummary);
    const summary = dataOf(answer)?.getCreditScoreSummary;
    // The user may have signed out while this request ran.
    if (summary && isSameUser()) stores.monitorCredit.set(summary);
    // What was in the way can be gone by now.
    if (answer) setError(answer.isError ? (answer.error.message ?? '') : '');
    setLoading(false);
  }, [fetch]);

  return { loading, refreshCreditMonitor, monitorCredit: stores.monitorCredit, error };
}
