import { ProcessFlow } from '../../constants/enums';
import { services } from '../../services/services';
import { stores } from '../../stores/stores';

/** The first page on the way to a decision about the cash advance. */
export const qualification = () =>
  stores.session.getStatusData?.prosperasEnabled
    ? ({ screen: 'AllowAccess' } as const)
    : ({ screen: 'PuttingTogether', params: { flow: 'Onboarding' } } as const);

/**
 * Leads a new customer on once their bank is linked. The earlier pages ask for a bank, so none of them may be left to
 * go back to.
 */
export function qualifyNewCustomer(): void {
  stores.global.setFlow(ProcessFlow.NEW_BANK_ACCOUNT_ONBOARDING);
  stores.session.setIsNoCheckingAccountsWithULSNot3(false);
  services.nav.restart('PostAuth', qualification());
}
