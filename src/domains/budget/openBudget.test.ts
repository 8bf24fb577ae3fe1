import { services } from '../../services/services';
import { stores } from '../../stores/stores';
import { enterBudget } from './openBudget';

test.each([
  ['a linked bank', 1, 0, 'PFMOnboarding'],
  ['no bank', 0, 0, 'LinkBankAccount'],
  ['a linked bank that only the user record shows', undefined, 1, 'PFMOnboarding'],
  ['no data yet', undefined, undefined, 'LinkBankAccount'],
] as const)('opens the budget with %s', (_, banks, checkingAccountsLinked, screen) => {
  const push = jest.spyOn(services.nav, 'push').mockImplementation();
  stores.user.setUserDetail({ checkingAccountsLinked });
  enterBudget(banks);
  expect(push).toHaveBeenCalledWith('PostAuth', expect.objectContaining({ screen }));
});
