import { services } from '../../services/services';

interface OnWaitList {
  checkingAccountsPreLinked?: number | null;
}

export const waitListPage = ({ checkingAccountsPreLinked }: OnWaitList) =>
  (checkingAccountsPreLinked ?? 1) >= 1 ? 'WaitListFirstStepKivo' : 'WaitListVerifyCheckingAccount';

export const navigateToWaitListFlow = (record: OnWaitList, move: 'push' | 'replace' = 'push'): void =>
  services.nav[move]('PreAuth', { screen: waitListPage(record) });
