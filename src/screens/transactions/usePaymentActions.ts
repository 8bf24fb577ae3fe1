import { useState } from 'react';
import { dataOf } from '../../api/dataOf';
import { type GraphQLFetchResult, isUnknown } from '../../api/graphQLFetcher';
import { showToast } from '../../components/toast/showToast';
import { config } from '../../config/config';
import { NO_RESPONSE } from '../../constants/messages';
import type { PaymentTag } from '../../domains/payments/paymentPurposeTags';
import type { MoneyOutcome } from '../../domains/wallet/moveMoney';
import { useMoneyMovement } from '../../domains/wallet/useMoneyMovement';
import { useGraphQLFetch } from '../../hooks/useGraphQLFetch';
import { useLater } from '../../hooks/useLater';
import type { TransactionDetail } from '../../operations/paymentAnswers';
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

const tell = (message: string) => showToast({ type: 'error', message });

/** What to say of a call that brought nothing. */
function reasonOf(answer: GraphQLFetchResult<unknown>): string {
  if (!answer) return t.do('error.fallback.network');
  return (answer.isError && answer.error.message) || NO_RESPONSE;
}

/** After silence only the transaction itself says what became of it, if that much comes. */
const UNSURE = 'We got no answer. This is how the transaction stands now.';
const UNKNOWN = 'We got no answer, and can’t see yet how the transaction stands.';

/** All that can be done about a transaction. `reload` brings it anew. */
export function usePaymentActions(
  transaction: TransactionDetail | undefined,
  reload: () => Promise<boolean>,
) {
  const fetch = useGraphQLFetch();
  const { move, isMoving, notice } = useMoneyMovement();
  const { later } = useLater();
  const [isRefunding, setIsRefunding] = useState(false);
  const { internalTransferId, snrData, amount = 0, sourceTransactionId, receiverMode } = transaction ?? {};
  const sum = currencyFormatted(amount, false, false, true);

  const showHowItStands = async () => tell((await reload()) ? UNSURE : UNKNOWN);

  /** Whatever is refused may have changed since it was shown: the other side can act too. */
  function refuse(message: string) {
    tell(message);
    return reload();
  }
  const explain = async (outcome: MoneyOutcome<unknown>) => {
    if (outcome.kind === 'refused') await refuse(outcome.message);
    if (outcome.kind === 'unknown') await showHowItStands();
  };
  const explainFailure = (answer: GraphQLFetchResult<unknown>) =>
    isUnknown(answer) ? showHowItStands() : refuse(reasonOf(answer));

  async function cancel() {
    clicked('(KA) Send & Receive Clicked on Cancel payment on Cancel payment screen');
    const outcome = await move({
      lock: 'none',
      send: () => fetch(cancelSendMoney, { variables: { input: { internalTransferId } } }),
    });
    await explain(outcome);
    if (outcome.kind === 'done') showToast({ type: 'success', message: 'Payment cancelled' });
    // Nothing is left to do here, unless it isn't known what became of it.
    if (outcome.kind === 'done' || outcome.kind === 'refused') later(() => nav.pop());
  }

  async function refund() {
    clicked('(KA) Clicked refund on transaction details screen');
    setIsRefunding(true);
    const outcome = await move({
      lock: 'none',
      send: async () => {
        const variables = { input: { sessionId: sourceTransactionId } };
        const answer = await fetch(refundStripeTransaction, { variables });
        const isRefused = answer && !answer.isError && !answer.data?.refundStripeTransaction?.success;
        return isRefused ? { kind: 'refused', message: 'This payment could not be refunded.' } : answer;
      },
    });
    setIsRefunding(false);
    await explain(outcome);
    if (outcome.kind !== 'done') return;
    clicked('(KA) Opened refund initiated screen');
    const title = 'Refund Initated';
    const isTold = later(() => {
      nav.pop();
      nav.push('PostAuth', {
        screen: 'SuccessScreen',
        params: { amount, title, subTitle: 'You will receive money in your card in 2-4 business days' },
      });
    });
    if (!isTold) showToast({ type: 'success', message: title });
  }

  async function requestAgain() {
    const reason = transaction && reasonToWait(transaction, Date.now());
    if (reason) return tell(reason);
    const answer = await fetch(requestSendMoneyApproval, { variables: { input: { internalTransferId } } });
    if (!answer || answer.isError) return explainFailure(answer);
    const message = `${snrData?.senderInfo?.firstName ?? ''} has been sent a new request for ${sum}`;
    later(() =>
      nav.push('Loose', { screen: 'Feedbacks', params: { screen: 'NewApprovalRequest', message } }),
    );
  }

  async function resendLink() {
    clicked('(KA) Send & Receive Clicked on Resend Link on Trasnsaction details screen');
    const answer = await fetch(getReceiveMoneyPaymentLink, { variables: { input: { internalTransferId } } });
    const text = dataOf(answer)?.getReceiveMoneyPaymentLink;
    if (!text) return refuse(reasonOf(answer));
    opened('(KA) Send & Receive Opened Share link via options screen');
    // Whoever closes the share sheet has changed their mind.
    const way = await shareText(text).catch(() => undefined);
    if (way === 'copied') showToast({ type: 'success', message: 'The link was copied' });
  }

  async function setTag({ name }: PaymentTag) {
    const input = { transferId: internalTransferId, purposeCategory: name, note: transaction?.note };
    const answer = await fetch(updateSendMoneyMutation, { variables: { input } });
    if (!answer || answer.isError) return explainFailure(answer);
    await reload();
  }

  function showQR() {
    clicked('(KA) Send & Receive Clicked on Show QR code on Trasnsaction details screen');
    nav.push('PostAuth', { screen: 'PaymentQR', params: { data: transaction } });
  }

  function callSupport() {
    clicked('(KA) Clicked support on transaction details screen');
    return links.open(`tel:${config.supportPhone}`).catch(() => tell(`Please call ${config.supportPhone}.`));
  }

  /** Asked before anything is cancelled. */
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
