import { ProcessFlow } from '../../constants/enums';
import { services } from '../../services/services';
import { stores } from '../../stores/stores';

/** A bank for the budget: once it is linked, the set-up begins anew. */
export function linkBank(): void {
  const flow = ProcessFlow.NEW_PFM;
  stores.global.setFlow(flow);
  services.nav.push('PostAuth', { screen: 'LinkBankAccount', params: { flow } });
}
