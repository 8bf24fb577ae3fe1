import { showToast } from '../../components/toast/showToast';
import { nameOfCard } from '../../domains/banks/names';
import { showHold } from '../../domains/wallet/withdrawalHold';
import { useWaitingPress } from '../../hooks/useWaitingPress';
import type { FundsSummary } from '../../operations/walletResponses';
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

export const showLoadError = () =>
  showToast({ type: 'error', message: 'We couldn’t load your account. Please try again.' });

/** A press waits until `withdrawGate` has all of its data. */
export function useWithdraw(home: HomeData, openSheet: OpenSheet) {
  const { nav } = useServices();

  function open() {
    const { funds, user } = home;
    if (!funds || !user) return;
    const result = withdrawGate({ ...home, funds, userLoanStatus: user.userLoanStatus });
    if ('hold' in result) return showHold(result.hold);
    if ('sheet' in result) {
      opened('(KA) Opened Unsupported bank popup');
      const paymentRequestSentMessage = funds.unsupportedBankMessage?.withdraw;
      return openSheet(result.sheet, { paymentRequestSentMessage });
    }
    if ('refund' in result) {
      opened('(KA) Opened Withdraw refund bottom sheet');
      return openSheet('refund', refundOffer(result.refund));
    }
    if (!('flow' in result)) return nav.push('PostAuth', result);
    const { screen, flow } = result;
    stores.global.setFlow(flow);
    nav.push('PostAuth', screen === 'LinkBankAccount' ? { screen, params: { flow } } : { screen });
  }

  const { press, isWaiting } = useWaitingPress({
    isReady: home.isWithdrawReady,
    reload: home.reload,
    open,
    onFail: showLoadError,
  });
  return { withdraw: press, isWaiting };
}
