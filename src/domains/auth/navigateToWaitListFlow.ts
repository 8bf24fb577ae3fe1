import type { UserDetail } from '../../operations/shared';
import { services } from '../../services/services';

/** Opens the wait-list where the person stands on it. */
export function navigateToWaitListFlow(record: Pick<Partial<UserDetail>, 'checkingAccountsPreLinked'>): void {
  const isPreLinked = (record.checkingAccountsPreLinked ?? 1) >= 1;
  services.nav.push('PreAuth', {
    screen: isPreLinked ? 'WaitListFirstStepKivo' : 'WaitListVerifyCheckingAccount',
  });
}
