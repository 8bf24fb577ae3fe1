import { showToast } from '../../components/toast/showToast';
import { ProcessFlow } from '../../constants/enums';
import { services } from '../../services/services';
import { stores } from '../../stores/stores';
import { showDestinations } from './showDestinations';

/** On the way to a plan, which was chosen before its card is asked for. */
const planFlows: (ProcessFlow | null)[] = [
  ProcessFlow.DIRECT_SUBSCRIBE,
  ProcessFlow.FREE_TRIAL,
  ProcessFlow.BRELLA,
  ProcessFlow.BRELLA_WITH_ULS_3,
  ProcessFlow.UPGRADE_TO_BRELLA_FROM_BRELLA_WAITLIST,
  ProcessFlow.NEW_BANK_ACCOUNT_ONBOARDING,
];

/** Somebody only wanted a card: whoever has a plan is back where it was asked for, all others choose one. */
function endWithoutFlow() {
  if (stores.user.detail?.subscriptionPlan)
    showToast({ type: 'success', message: 'Your debit card was added.' });
  else services.nav.push('PostAuth', { screen: 'ChoosePlan' });
}

/**
 * From the page on which a card was added to the next one of the flow that asked for a card. Whoever chose a plan just
 * now may be in no flow.
 */
export function leadOnWithCard(hasChosenPlan = false) {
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

/** The same from the page that only attaches a card, over the one that asked for it. */
export function leadOnFromLinkingPage() {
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
