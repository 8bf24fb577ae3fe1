import { useEffect } from 'react';
import { refusalKind } from '../../domains/plans/refusalKind';
import { useGraphQLLater } from '../../hooks/useGraphQL';
import { useLater } from '../../hooks/useLater';
import { useAnotherDay } from '../../hooks/useReturn';
import { getCreditScoreSummary } from '../../operations/credit';
import { useServices } from '../../services/useServices';
import { stores } from '../../stores/stores';
import { useObserved } from '../../stores/useObserved';

const readSummary = () => stores.monitorCredit.data;

/**
 * The credit summary that all pages of credit monitoring share. The home loads it anew, the others only where nobody
 * has: a link can open them first. Who isn't let in gets the reason in place of all its pages.
 */
export function useCreditSummary({ isHome = false } = {}) {
  const { nav } = useServices();
  const { loading, start } = useGraphQLLater(getCreditScoreSummary);
  const { data, error, reload } = loading;
  const summary = useObserved(readSummary);
  const { later } = useLater();
  const fresh = data?.getCreditScoreSummary;
  // A response without a summary is no reason to wait any longer.
  const hasFailed = loading.hasFailed || (!!data && !fresh);

  useEffect(() => {
    if (isHome || !readSummary()) start();
  }, [start]);
  useAnotherDay(() => isHome && reload());
  useEffect(() => {
    if (fresh) stores.monitorCredit.set(fresh);
  }, [fresh]);

  const errorMessage = error?.message ?? '';
  const refusal = refusalKind(errorMessage);
  const isLocked = !!refusal && refusal !== 'noProtection';
  useEffect(() => {
    if (!isLocked) return;
    later(() => {
      // The home can lie beneath one of its tools, and would only say the same again.
      nav.backToTabs();
      nav.push('Loose', { screen: 'Feedbacks', params: { screen: 'Error', errorMessage } });
    });
  }, [isLocked]);

  return { summary, fresh, isLoading: !summary && (!hasFailed || isLocked), hasFailed, reload };
}
