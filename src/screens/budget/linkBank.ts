import { ProcessFlow } from '../../constants/enums';
import { services } from '../../services/services';

/** Opens the screen that links a bank. The budget's set-up starts again afterwards. `replace` closes this screen. */
export function linkBank(how: 'push' | 'replace' = 'push'): void {
  services.nav[how]('PostAuth', { screen: 'LinkBankAccount', params: { flow: ProcessFlow.NEW_PFM } });
}
