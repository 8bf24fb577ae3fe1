import { reloadMonitoredData } from '../../domains/protection/useMonitoredData';
import { useGraphQLFetch } from '../../hooks/useGraphQLFetch';
import { updateAlertSeenStatus } from '../../operations/protection';
import type { ProtectionAlert } from '../../operations/protectionResponses';
import { useServices } from '../../services/useServices';

export function useOpenAlert() {
  const { nav } = useServices();
  const fetch = useGraphQLFetch();

  async function markSeen(id: string) {
    await fetch(updateAlertSeenStatus, { variables: { input: { id } } });
    reloadMonitoredData();
  }
  return ({ _id: id, seen, alertDetails: details }: ProtectionAlert) => {
    nav.push('PostAuth', { screen: 'ProtectDetailData', params: { details } });
    if (!seen) void markSeen(id);
  };
}
