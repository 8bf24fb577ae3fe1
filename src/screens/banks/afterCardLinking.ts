import { showToast } from '../../components/toast/showToast';
import { ProcessFlow } from '../../constants/enums';
import { services } from '../../services/services';
import { stores } from '../../stores/stores';
import { showDestinations } from './showDestinations';

/** In these flows the user has chosen a plan before adding the card. */
const planFlows: (ProcessFlow | null)[] = [
  ProcessFlow.DIRECT_SUBSCRIBE,
  ProcessFlow.FREE_TRIAL,
  ProcessFlow.BRELLA,
  ProcessFlow.BRELLA_WITH_ULS_3,
  ProcessFlow.UPGRADE_TO_BRELLA_FROM_BRELLA_WAITLIST,
  ProcessFlow.NEW_BANK_ACCOUNT_ONBOARDING,
];

/** Without a flow, users with a plan stay on the screen that asked for the card. All others choose a plan. */
function endWithoutFlow() {
  if (stores.user.detail?.subscriptionPlan)
    showToast({ type: 'success', message: 'Your debit card was added.' });
  else services.nav.push('PostAuth', { screen: 'ChoosePlan' });
}

/**
 * Opens the next screen of the flow after a card was added in `DebitCard`. Users who have just chosen a plan
 * (`hasChosenPlan`) may not be in any flow.
 */
export function openNextAfterCard(hasChosenPlan = false) {
  const { nav } = services;
  const { flow } = stores.global;
  switch (flow) {
    case ProcessFlow.SEND_MONEY:
      return nav.push('PostAuth', { screen: 'SendTo' });
    case ProcessFlow.NEW_PFM:
      return nav.push('PostAuth', { screen: 'PFMCarousel' });
    case ProcessFlow.WITHDRAW_MONEY:
      return nav.push('PostAuth', { screen: 'DisbursalOptions' });
    case ProcessFlow.WITHDRAW_DEBIT_CARD_NON_BRELLA:
      return showDestinations(true);
    case ProcessFlow.NEW_DEBIT_CARD:
    case ProcessFlow.REPLACE_DEBIT_CARD:
      nav.popUntil(2);
      return nav.push('PostAuth', { screen: 'BankAccountsAndCards', params: { activeTab: 1 } });
    default:
      nav.pop();
      if (hasChosenPlan || planFlows.includes(flow)) nav.push('PostAuth', { screen: 'Terms' });
      else endWithoutFlow();
  }
}

/** The same for `DebitCardLinking`, which lies on top of the screen that asked for the card. */
export function openNextAfterDebitCardLinking() {
  const { nav } = services;
  const { flow } = stores.global;
  switch (flow) {
    case ProcessFlow.SEND_MONEY:
      return nav.push('PostAuth', { screen: 'SendTo' });
    case ProcessFlow.WITHDRAW_MONEY:
      return nav.push('PostAuth', { screen: 'DisbursalOptions' });
    case ProcessFlow.NEW_DEBIT_CARD:
    case ProcessFlow.REPLACE_DEBIT_CARD:
      nav.popUntil(3);
      return nav.push('PostAuth', { screen: 'BankAccountsAndCards' });
    default:
      if (planFlows.includes(flow)) return nav.push('PostAuth', { screen: 'Terms' });
      nav.popUntil(2);
      endWithoutFlow();
  }
}
