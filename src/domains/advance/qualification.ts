import { ProcessFlow } from '../../constants/enums';
import { services } from '../../services/services';
import { stores } from '../../stores/stores';

/** The first screen of the check whether the user qualifies for the cash advance. */
export const qualification = () =>
  stores.session.getStatusData?.prosperasEnabled
    ? ({ screen: 'AllowAccess' } as const)
    : ({ screen: 'PuttingTogether', params: { flow: 'Onboarding' } } as const);

/**
 * Continues after a new customer has linked a bank. The earlier screens ask for a bank, so this closes them all: the
 * user must not be able to go back to them.
 */
export function qualifyNewCustomer(): void {
  stores.global.setFlow(ProcessFlow.NEW_BANK_ACCOUNT_ONBOARDING);
  stores.session.setIsNoCheckingAccountsWithULSNot3(false);
  services.nav.restart('PostAuth', qualification());
}
