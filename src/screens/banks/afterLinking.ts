import { ProcessFlow } from '../../constants/enums';
import { qualification, qualifyNewCustomer } from '../../domains/advance/qualification';
import { services } from '../../services/services';
import { showDestinations } from './showDestinations';

type Flow = ProcessFlow | null;

/** These flows only transfer money, so the bank account may be one without income. */
const withoutIncome: Flow[] = [
  ProcessFlow.WITHDRAW_BANK_ACCOUNT_NON_BRELLA,
  ProcessFlow.WITHDRAW_DEBIT_CARD_NON_BRELLA,
  ProcessFlow.FREE_TRIAL,
];

export const needsIncome = (flow: Flow): boolean => !withoutIncome.includes(flow);

/** Opens the next screen of the flow after a bank was linked in `LinkBankAccount`. */
export function openNextAfterBank(flow: Flow, hasIncome: boolean) {
  const { nav } = services;
  /** Replaces the current screen. With 2 it also closes the one that opened it. */
  function replaceScreens(pages: number, ...next: Parameters<typeof nav.push<'PostAuth'>>) {
    nav.popUntil(pages);
    nav.push(...next);
  }
  const addCard = ['PostAuth', { screen: 'DebitCard' }] as const;
  const showAccounts = ['PostAuth', { screen: 'BankAccountsAndCards' }] as const;

  if (needsIncome(flow) && !hasIncome) {
    const missingIncome = { screen: 'Feedbacks', params: { screen: 'MissingIncome' } } as const;
    if (flow === ProcessFlow.NEW_BANK_ACCOUNT_ONBOARDING) return nav.restart('Loose', missingIncome);
    nav.popUntil(2);
    return nav.push('Loose', missingIncome);
  }
  switch (flow) {
    case ProcessFlow.WITHDRAW_BANK_ACCOUNT_NON_BRELLA:
      return showDestinations(false);
    case ProcessFlow.WITHDRAW_DEBIT_CARD_NON_BRELLA:
    case ProcessFlow.DIRECT_SUBSCRIBE:
      return replaceScreens(2, ...addCard);
    case ProcessFlow.FREE_TRIAL:
      return replaceScreens(1, ...addCard);
    case ProcessFlow.ADD_MONEY:
    case ProcessFlow.SEND_MONEY:
      return nav.push(...addCard);
    case ProcessFlow.NEW_BANK_ACCOUNT_ONBOARDING:
      return qualifyNewCustomer();
    case ProcessFlow.NEW_BANK_ACCOUNT_HOME:
      return replaceScreens(1, ...showAccounts);
    case ProcessFlow.NEW_BANK_ACCOUNT:
      return replaceScreens(2, ...showAccounts);
    case ProcessFlow.NEW_PFM: {
      nav.pop();
      // If the set-up has asked for this bank, it is still open, and a new one replaces it.
      const open = nav.front() === 'PFMOnboarding' ? nav.replace : nav.push;
      return open('PostAuth', { screen: 'PFMOnboarding' });
    }
    case ProcessFlow.PFM_FEED:
      return nav.push('App', { screen: 'FeedNavigator' });
    default:
      nav.popToTop();
      return nav.push('PostAuth', qualification());
  }
}
