import { showToast } from '../../components/toast/showToast';
import { useWaitingPress } from '../../hooks/useWaitingPress';
import type { FundsSummary } from '../../operations/moneyAnswers';
import { useServices } from '../../services/useServices';
import { stores } from '../../stores/stores';
import { opened } from '../../telemetry/events';
import { formatAmount } from '../../utils/money';
import type { HomeData } from './useHome';
import type { OpenSheet } from './useHomeSheets';
import { withdrawGate } from './withdrawGate';

function refundOffer(payment: NonNullable<FundsSummary['refundableSinglePayment']>) {
  const { amount, brand, last4 } = payment;
  const cardName = `${brand.toUpperCase()} ${last4}`;
  const paymentRequestSentMessage = `You had added $${formatAmount(amount)} using ${cardName}. You can not withdraw them to any linked cards/accounts. Do you want to get a refund? `;
  return { amount, cardName, paymentRequestSentMessage, refundableSinglePayment: payment };
}

/** What a press has to look at doesn't come. */
export const tellUnknown = () =>
  showToast({ type: 'error', message: 'We couldn’t load your account. Please try again.' });

/** The way to a withdrawal. A press waits for what its gate looks at. */
export function useWithdraw(home: HomeData, openSheet: OpenSheet) {
  const { nav } = useServices();

  function open() {
    const { funds, user } = home;
    if (!funds || !user) return;
    const hold = withdrawGate({ ...home, funds, userLoanStatus: user.userLoanStatus });
    if ('sheet' in hold) {
      opened('(KA) Opened Unsupported bank popup');
      const paymentRequestSentMessage = funds.unsupportedBankMessage?.withdraw;
      return openSheet(hold.sheet, { paymentRequestSentMessage });
    }
    if ('refund' in hold) {
      opened('(KA) Opened Withdraw refund bottom sheet');
      return openSheet('refund', refundOffer(hold.refund));
    }
    if ('message' in hold) {
      const onPress = () => nav.push('Loose', { screen: 'HelpAndSupport' });
      return showToast({ type: 'success', message: hold.message, onPress });
    }
    if ('reason' in hold) {
      const params = { screen: 'WithDrawACHOrDispute', reason: hold.reason };
      return nav.push('Loose', { screen: 'Feedbacks', params });
    }
    if (!('flow' in hold)) return nav.push('PostAuth', hold);
    const { screen, flow } = hold;
    stores.global.setFlow(flow);
    nav.push('PostAuth', { screen, params: screen === 'LinkBankAccount' ? { flow } : undefined });
  }

  const { press, isWaiting } = useWaitingPress({
    isReady: home.canAnswer,
    reload: home.reload,
    open,
    onFail: tellUnknown,
  });
  return { withdraw: press, isWaiting };
}
