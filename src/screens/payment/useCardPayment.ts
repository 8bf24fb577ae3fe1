import { useRef } from 'react';
import { dataOf } from '../../api/dataOf';
import { useResult } from '../../components/toast/useResult';
import { BOOKING_MS, waitingTopUp } from '../../domains/payments/cardTopUp';
import { refetchMoney } from '../../domains/wallet/moveMoney';
import { useGraphQLFetch } from '../../hooks/useGraphQLFetch';
import { useLater } from '../../hooks/useLater';
import { getAmountBreakdownForTransferId } from '../../operations/wallet';
import { useServices } from '../../services/useServices';
import { watchUser } from '../../stores/session';
import { stores } from '../../stores/stores';
import { currencyFormatted, inDollars, roundOff } from '../../utils/money';
import { sleep } from '../../utils/records';
import { amountPaid, type CardPayment, type OtherPaymentParams, readPayment } from './hostedPage';

const BREAKDOWN_MS = 10_000;

const REFUNDED = 'Refund initiated';

/**
 * Handles the result of a payment on the hosted page. Call the returned function with each address that the page loads.
 */
export function useCardPayment(root = '', params: Partial<OtherPaymentParams>) {
  const { nav } = useServices();
  const fetch = useGraphQLFetch();
  const { later } = useLater();
  const showResult = useResult();
  const isDone = useRef(false);
  const isToSend = params.comingFrom === 'Send Money';
  const topUp = useRef(waitingTopUp());
  /** After the first declined card, the payment to another user offers to try a second one. */
  const canRetry = isToSend && !params.noOfTimesUserTriedWithNewCard;

  /** How the payment was divided between the wallet and dues. */
  async function loadBreakdown(transferId?: string) {
    // If the token has expired while the user was paying, they still have to see that they have paid.
    const options = { variables: { input: { transferId } }, limitMs: BREAKDOWN_MS, keepsSession: true };
    const response = await fetch(getAmountBreakdownForTransferId, options);
    return dataOf(response)?.getAmountBreakdownForTransferId?.amountBreakdown;
  }

  function showRefund({ amount, card }: CardPayment) {
    const subTitle = `You were trying to add ${inDollars(amount)}, which got flagged for high risk and thus refunded successfully to your ${card}. Money will be credited in 3-5 business days.`;
    const page = { screen: 'SuccessScreen', params: { amount, title: REFUNDED, subTitle } } as const;
    showResult(() => nav.replace('PostAuth', page), { type: 'error', message: REFUNDED });
  }

  function continueSending({ isRefunded }: CardPayment) {
    const { sendAmount, kivoAmount, otherAmount, brellaAmount } = params;
    nav.pop();
    if (isRefunded) return;
    if (topUp.current) return topUp.current.arrived();
    nav.replace('PostAuth', {
      screen: 'SendTo',
      params: {
        totalAmountToBeSent: sendAmount,
        amountKivo: String(roundOff(Number(kivoAmount ?? 0) + Number(otherAmount ?? 0))),
        amountBrella: brellaAmount,
        amountOther: 0,
      },
    });
  }

  async function follow(payment: CardPayment) {
    // Another user may sign in while this waits: they must not see this payment.
    const isSameUser = watchUser();
    await sleep(BOOKING_MS);
    if (!isSameUser()) return;
    void refetchMoney();
    if (payment.isRefunded && !canRetry) return showRefund(payment);
    if (isToSend) return later(() => continueSending(payment));

    const amountBreakdown = await loadBreakdown(payment.transferId);
    if (!isSameUser()) return;
    const amount = amountPaid(params);
    const isShownByHome = !!amountBreakdown?.totalDuesPaid;
    if (isShownByHome) {
      const notice = { totalAmount: Number(amount), totalDueAmountInfo: amountBreakdown };
      stores.preference.setAmountBreakDownForDuesBottomSheet(notice);
    }
    const analyticsEventData = {
      eventName: '(KA) Opened Add money success screen',
      amount,
      onCloseEvent: '(KA) Clicked close on Add money success screen',
    } as const;
    const success = {
      screen: 'RepaymentSuccess',
      amountPaid: amount,
      amountBreakdown,
      promptExperience: true,
      analyticsEventData,
    } as const;
    showResult(
      () => nav.replace('Loose', { screen: 'Feedbacks', params: success }),
      isShownByHome ? undefined : { type: 'success', message: `You've paid ${currencyFormatted(amount)}` },
    );
  }

  return (address: string) => {
    const payment = isDone.current ? undefined : readPayment(address, root);
    if (!payment) return;
    isDone.current = true;
    if (!payment.isRefunded) topUp.current?.charged();
    else if (canRetry) topUp.current?.declined();
    void follow(payment);
  };
}
