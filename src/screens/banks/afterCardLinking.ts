import { ProcessFlow } from '../../constants/enums';
import { services } from '../../services/services';
import { stores } from '../../stores/stores';

/** From the page on which a card was added to the next one of the flow that asked for a card. */
export function leadOnWithCard() {
  const { nav } = services;
  switch (stores.global.flow) {
    case ProcessFlow.SEND_MONEY:
      return nav.push('PostAuth', { screen: 'SendTo' });
    case ProcessFlow.NEW_PFM:
      return nav.push('PostAuth', { screen: 'PFMCarousel' });
    case ProcessFlow.WITHDRAW_MONEY:
      return nav.push('PostAuth', { screen: 'DisbursalOptions' });
    case ProcessFlow.WITHDRAW_DEBIT_CARD_NON_BRELLA: {
      nav.pop();
      const params = { isInstantTransfer: true, isBrellaEnabled: false };
      return nav.push('PostAuth', { screen: 'DisbursalDestination', params });
    }
    case ProcessFlow.NEW_DEBIT_CARD:
    case ProcessFlow.REPLACE_DEBIT_CARD:
      nav.popUntil(2);
      return nav.push('PostAuth', { screen: 'BankAccountsAndCards', params: { activeTab: 1 } });
    default:
      nav.pop();
      return nav.push('PostAuth', { screen: 'Terms' });
  }
}

/** The same from the page that only attaches a card, over the one that asked for it. */
export function leadOnFromLinkingPage() {
  const { nav } = services;
  switch (stores.global.flow) {
    case ProcessFlow.SEND_MONEY:
      return nav.push('PostAuth', { screen: 'SendTo' });
    case ProcessFlow.WITHDRAW_MONEY:
      return nav.push('PostAuth', { screen: 'DisbursalOptions' });
    case ProcessFlow.NEW_DEBIT_CARD:
    case ProcessFlow.REPLACE_DEBIT_CARD:
      nav.popUntil(3);
      return nav.push('PostAuth', { screen: 'BankAccountsAndCards' });
    default:
      return nav.push('PostAuth', { screen: 'Terms' });
  }
}
