import { showToast } from '../../components/toast/showToast';
import { nameOfCard } from '../../domains/banks/names';
import { showHold } from '../../domains/wallet/withdrawalHold';
import { useWaitingPress } from '../../hooks/useWaitingPress';
import type { FundsSummary } from '../../operations/moneyAnswers';
import { useServices } from '../../services/useServices';
import { stores } from '../../stores/stores';
import { opened } from '../../telemetry/events';
import { inDollars } from '../../utils/money';
import type { HomeData } from './useHome';
import type { OpenSheet } from './useHomeSheets';
import { withdrawGate } from './withdrawGate';

function refundOffer(payment: NonNullable<FundsSummary['refundableSinglePayment']>) {
  const { amount, brand, last4 } = payment;
  const cardName = nameOfCard({ brand, lastFour: last4 }).toUpperCase();
  const paymentRequestSentMessage = `You had added ${inDollars(amount)} using ${cardName}. You can not withdraw them to any linked cards/accounts. Do you want to get a refund? `;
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
    const way = withdrawGate({ ...home, funds, userLoanStatus: user.userLoanStatus });
    if ('hold' in way) return showHold(way.hold);
    if ('sheet' in way) {
      opened('(KA) Opened Unsupported bank popup');
      const paymentRequestSentMessage = funds.unsupportedBankMessage?.withdraw;
      return openSheet(way.sheet, { paymentRequestSentMessage });
    }
    if ('refund' in way) {
      opened('(KA) Opened Withdraw refund bottom sheet');
      return openSheet('refund', refundOffer(way.refund));
    }
    if (!('flow' in way)) return nav.push('PostAuth', way);
    const { screen, flow } = way;
    stores.global.setFlow(flow);
    nav.push('PostAuth', screen === 'LinkBankAccount' ? { screen, params: { flow } } : { screen });
  }

  const { press, isWaiting } = useWaitingPress({
    isReady: home.canAnswer,
    reload: home.reload,
    open,
    onFail: tellUnknown,
  });
  return { withdraw: press, isWaiting };
}
