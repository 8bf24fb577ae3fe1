import { useEffect, useState } from 'react';
import { checkSuccess } from '../../api/checkSuccess';
import { dataOf } from '../../api/dataOf';
import { type GraphQLFetchResult, isUnknown } from '../../api/graphQLFetcher';
import { showToast } from '../../components/toast/showToast';
import { useResult } from '../../components/toast/useResult';
import { config } from '../../config/config';
import { NO_RESPONSE } from '../../constants/messages';
import type { PaymentTag } from '../../domains/payments/paymentPurposeTags';
import { checkMovement } from '../../domains/wallet/checkMovement';
import type { MoneyOutcome } from '../../domains/wallet/moveMoney';
import { useMoneyMovement } from '../../domains/wallet/useMoneyMovement';
import { useGraphQLFetch } from '../../hooks/useGraphQLFetch';
import { useLater } from '../../hooks/useLater';
import type { SentMoney, TransactionDetail } from '../../operations/paymentResponses';
import {
  cancelSendMoney,
  getReceiveMoneyPaymentLink,
  requestSendMoneyApproval,
  updateSendMoneyMutation,
} from '../../operations/payments';
import { refundStripeTransaction } from '../../operations/wallet';
import { links } from '../../platform/links';
import { shareText } from '../../platform/sharing';
import { services } from '../../services/services';
import { clicked, opened } from '../../telemetry/events';
import { currencyFormatted } from '../../utils/money';
import { reasonToWait } from './payment';

const { nav, t } = services;

const showError = (message: string) => showToast({ type: 'error', message });

function reasonOf(result: GraphQLFetchResult<unknown>): string {
  if (!result) return t.do('error.fallback.network');
  return (result.isError && result.error.message) || NO_RESPONSE;
}

/** If a response is lost, the transaction is loaded again to show what has happened. That can fail too. */
const UNSURE = 'We got no answer. This is how the transaction stands now.';
const UNKNOWN = 'We got no answer, and can’t see yet how the transaction stands.';

/** The success screen of a cancelled payment would still say that the money is on its way. */
const closeSuccessOf = (transactionId?: string) =>
  nav.replaceByHome(({ name, params }) => {
    const { kivoSendTransactionId } = (params as { params?: Partial<SentMoney> } | undefined)?.params ?? {};
    return name === 'Loose' && !!transactionId && kivoSendTransactionId === transactionId;
  });

/** `reload` loads the transaction again. */
export function usePaymentActions(
  transaction: TransactionDetail | undefined,
  reload: () => Promise<boolean>,
) {
  const fetch = useGraphQLFetch();
  const { move, isMoving, notice } = useMoneyMovement();
  const { later } = useLater();
  const showResult = useResult();
  const [isRefunding, setIsRefunding] = useState(false);
  const {
    _id,
    internalTransferId,
    snrData,
    amount = 0,
    sourceTransactionId,
    receiverMode,
  } = transaction ?? {};
  const sum = currencyFormatted(amount, false, false, true);

  const isCancelled = transaction?.txnStatus === 'cancelled';
  useEffect(() => {
    if (isCancelled) closeSuccessOf(_id);
  }, [isCancelled, _id]);

  /** Reloads the transaction after a lost response, and returns the message about it. */
  const reloadUnsure = async () => ((await reload()) ? UNSURE : UNKNOWN);

  /** If an action is refused, the other user may have changed the payment. So it is loaded again. */
  function refuse(message: string) {
    showError(message);
    return reload();
  }
  const explain = async (outcome: MoneyOutcome<unknown>) => {
    if (outcome.kind === 'refused') await refuse(outcome.message);
    if (outcome.kind !== 'unknown') return;
    const message = await reloadUnsure();
    // Users who have left the transaction can't see how it stands. `move` has told them that the outcome is unknown.
    later(() => showError(message));
  };
  const explainFailure = async (result: GraphQLFetchResult<unknown>) =>
    isUnknown(result) ? showError(await reloadUnsure()) : refuse(reasonOf(result));

  async function cancel() {
    clicked('(KA) Send & Receive Clicked on Cancel payment on Cancel payment screen');
    const outcome = await move({
      lock: 'none',
      send: async () =>
        checkSuccess(await fetch(cancelSendMoney, { variables: { input: { internalTransferId } } })),
    });
    // Without a response the payment may be cancelled too, and its success screen may already be in front again.
    if (outcome.kind === 'done' || outcome.kind === 'unknown') closeSuccessOf(_id);
    await explain(outcome);
    if (outcome.kind === 'done') showToast({ type: 'success', message: 'Payment cancelled' });
    // If the outcome is unknown, the screen stays open, because the user may have to try again.
    if (outcome.kind === 'done' || outcome.kind === 'refused') later(() => nav.pop());
  }

  async function refund() {
    clicked('(KA) Clicked refund on transaction details screen');
    setIsRefunding(true);
    const outcome = await move({
      lock: 'none',
      send: async () => {
        const variables = { input: { sessionId: sourceTransactionId } };
        const result = await fetch(refundStripeTransaction, { variables });
        return checkMovement(result, 'This payment could not be refunded.');
      },
    });
    setIsRefunding(false);
    await explain(outcome);
    if (outcome.kind !== 'done') return;
    clicked('(KA) Opened refund initiated screen');
    const title = 'Refund Initiated';
    const subTitle = 'You will receive money in your card in 2-4 business days';
    function open() {
      nav.pop();
      nav.push('PostAuth', { screen: 'SuccessScreen', params: { amount, title, subTitle } });
    }
    showResult(open, { type: 'success', message: title });
  }

  async function requestAgain() {
    const reason = transaction && reasonToWait(transaction, Date.now());
    if (reason) return showError(reason);
    const result = checkSuccess(
      await fetch(requestSendMoneyApproval, { variables: { input: { internalTransferId } } }),
    );
    if (!result || result.isError) return explainFailure(result);
    const message = `${snrData?.senderInfo?.firstName ?? ''} has been sent a new request for ${sum}`;
    later(() =>
      nav.push('Loose', { screen: 'Feedbacks', params: { screen: 'NewApprovalRequest', message } }),
    );
  }

  async function resendLink() {
    clicked('(KA) Send & Receive Clicked on Resend Link on Trasnsaction details screen');
    const result = await fetch(getReceiveMoneyPaymentLink, { variables: { input: { internalTransferId } } });
    const text = dataOf(result)?.getReceiveMoneyPaymentLink;
    if (!text) return refuse(reasonOf(result));
    clicked('(KA) Send & Receive Opened Share link via options screen');
    // In browsers this fails if the user closes the share sheet, which isn't an error.
    const method = await shareText(text).catch(() => undefined);
    if (method === 'copied') showToast({ type: 'success', message: 'The link was copied' });
  }

  async function setTag({ name }: PaymentTag) {
    const input = { transferId: internalTransferId, purposeCategory: name, note: transaction?.note };
    const result = checkSuccess(await fetch(updateSendMoneyMutation, { variables: { input } }));
    if (!result || result.isError) return explainFailure(result);
    await reload();
  }

  function showQR() {
    clicked('(KA) Send & Receive Clicked on Show QR code on Trasnsaction details screen');
    nav.push('PostAuth', { screen: 'PaymentQR', params: { data: transaction } });
  }

  function callSupport() {
    clicked('(KA) Clicked support on transaction details screen');
    return links
      .open(`tel:${config.supportPhone}`)
      .catch(() => showError(`Please call ${config.supportPhone}.`));
  }

  const cancelQuestion = `Are you sure you want to cancel Transaction ${sum}${
    snrData?.receiverInfo?.firstName ? ` payment for ${snrData.receiverInfo.firstName}` : ''
  }?`;
  function askToCancel() {
    clicked(`(KA) Send & Receive Cancelled Transaction via ${receiverMode} on Cancel Payment Screen`);
    opened('(KA) Send & Receive Opened Cancel payment screen on Transaction details screen');
  }

  return {
    cancel,
    refund,
    requestAgain,
    resendLink,
    setTag,
    showQR,
    callSupport,
    askToCancel,
    cancelQuestion,
    isMoving,
    isRefunding,
    notice,
  };
}
