import { services } from '../../services/services';
import { stores } from '../../stores/stores';
import { enterBudget } from './openBudget';

test.each([
  ['the banks that are known', 1, 0, 'PFMOnboarding'],
  ['no bank', 0, 0, 'LinkBankAccount'],
  ['a bank, by the record alone', undefined, 1, 'PFMOnboarding'],
  ['nothing known', undefined, undefined, 'LinkBankAccount'],
] as const)('the budget begins, with %s', (_, banks, checkingAccountsLinked, screen) => {
  const push = jest.spyOn(services.nav, 'push').mockImplementation();
  stores.user.setUserDetail({ checkingAccountsLinked });
  enterBudget(banks);
  expect(push).toHaveBeenCalledWith('PostAuth', expect.objectContaining({ screen }));
});
