import { useEffect } from 'react';
import { refusalKind } from '../../domains/plans/refusalKind';
import { useAnotherDay } from '../../hooks/onReturn';
import { useGraphQLLater } from '../../hooks/useGraphQL';
import { useLater } from '../../hooks/useLater';
import { getCreditScoreSummary } from '../../operations/credit';
import { useServices } from '../../services/useServices';
import { stores } from '../../stores/stores';
import { useObserved } from '../../stores/useObserved';

const readSummary = () => stores.monitorCredit.data;

/**
 * The credit summary that all screens of credit monitoring share. The home screen always reloads it. The others load it
 * only if it is missing, because a link can open them first. Users without access see the reason instead of these
 * screens.
 */
export function useCreditSummary({ isHome = false } = {}) {
  const { nav } = useServices();
  const { loading, start } = useGraphQLLater(getCreditScoreSummary);
  const { data, error, reload } = loading;
  const summary = useObserved(readSummary);
  const { later } = useLater();
  const fresh = data?.getCreditScoreSummary;
  // A response without a summary also ends the loading.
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
      // The home screen may be below this one. It is closed as well, because it would only show the same error.
      nav.backToTabs();
      nav.push('Loose', { screen: 'Feedbacks', params: { screen: 'Error', errorMessage } });
    });
  }, [isLocked]);

  return { summary, fresh, isLoading: !summary && (!hasFailed || isLocked), hasFailed, reload };
}
