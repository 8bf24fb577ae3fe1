import { ProcessFlow } from '../../constants/enums';
import { services } from '../../services/services';
import { stores } from '../../stores/stores';

/** A bank for the budget: once it is linked, the set-up begins anew. With `replace` it takes the place of its page. */
export function linkBank(how: 'push' | 'replace' = 'push'): void {
  const flow = ProcessFlow.NEW_PFM;
  stores.global.setFlow(flow);
  services.nav[how]('PostAuth', { screen: 'LinkBankAccount', params: { flow } });
}
