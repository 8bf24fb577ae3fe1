import { when } from 'mobx';
import type { GraphQLFetchResult } from '../../api/graphQLFetcher';
import { showToast } from '../../components/toast/showToast';
import { SESSION_ENDED } from '../../constants/messages';
import type { SendMoneyParams } from '../../domains/payments/receiver';
import type { MoneyOutcome } from '../../domains/wallet/moveMoney';
import type { GraphQLFetch } from '../../hooks/useGraphQLFetch';
import type { useLater } from '../../hooks/useLater';
import type { SentMoney } from '../../operations/paymentAnswers';
import { sendMoney } from '../../operations/payments';
import { services } from '../../services/services';
import { stores } from '../../stores/stores';
import { opened } from '../../telemetry/events';
import { PushEvent } from '../../telemetry/PushEvent';
import { getValidPhoneNumber } from '../../utils/contact';

/** What a payment is made of, in cents. */
export interface Amounts {
  total: number;
  kivo: number;
  brella: number;
  other: number;
}

/** Longer than other toasts: nobody expects a message about money on the landing screen. */
const SIGNED_OUT_MS = 12_000;

const ACCEPTED = ['send_processed', 'send_initiated'];

/**
 * As the backend takes it: ten digits, after "+1" if the number was picked with its country code. Any other number goes
 * as it is, so that the backend refuses it and says why.
 */
function phoneOf(picked?: string | null): string | undefined {
  const digits = getValidPhoneNumber(picked);
  if (!digits) return picked || undefined;
  return picked?.includes('+') ? `+1${digits}` : digits;
}

function receiverOf({ receiverMode, contactInfo, kivoTag, selectedDestinationPhone }: SendMoneyParams) {
  if (receiverMode !== 'CONTACT') return {};
  return {
    name: (contactInfo?.givenName || contactInfo?.name)?.trim() || undefined,
    kivoTag: kivoTag || undefined,
    phone: phoneOf(selectedDestinationPhone),
  };
}

/** The one call that pays somebody. Belongs into a movement's `send`. */
export async function sendPayment(
  fetch: GraphQLFetch,
  { total, kivo, brella, other }: Amounts,
  params: SendMoneyParams,
): Promise<GraphQLFetchResult<SentMoney> | MoneyOutcome<SentMoney>> {
  const input = {
    amount: total / 100,
    method: 'KIVO',
    purposeCategory: params.reason?.name,
    isPreApproved: params.isPreApproved ?? true,
    receiverMode: params.receiverMode,
    kivoAmount: kivo / 100,
    brellaAmount: brella / 100,
    otherAmount: other / 100,
    ...receiverOf(params),
    note: params.note || undefined,
  };
  const answer = await fetch(sendMoney, { variables: { input } });
  if (!answer || answer.isError) return answer;
  const sent = answer.data?.sendMoney;
  // Neither accepted nor refused: nobody can say that nothing moved.
  return sent && ACCEPTED.includes(sent.status ?? '') ? { kind: 'done', data: sent } : { kind: 'unknown' };
}

const { nav } = services;

/** How the page of a payment to a contact is worded. */
interface Wording {
  successButtonLabel: string;
  analyticsEventData: Record<'eventName' | 'onCloseEvent', `(KA) ${string}`>;
}

const titleOf = (total: number) => `$${(total / 100).toFixed(2)} Sent`;

/** Nothing that led to it stays beneath. */
function showSent(sent: SentMoney, total: number, params: SendMoneyParams, wording: Wording) {
  const { receiverMode, isPreApproved = true } = params;
  if (receiverMode === 'PAYMENT_LINK') {
    opened('(KA) Send & Receive Opened Payment Link Created Screen', { isPreApproved });
    const shareMessage = sent.paymentLink && `Hey, sending you a secure Kivo - ${sent.paymentLink}`;
    return nav.restart('Loose', {
      screen: 'Feedbacks',
      params: { screen: 'PaymentLinkCreated', shareMessage },
    });
  }
  if (receiverMode === 'QR_CODE') {
    const action = '(KA) Send & Receive Opened Display QR Screen';
    PushEvent({ category: 'opened', action, label: `${action} `, additionalData: { isPreApproved } });
    return nav.restart('PostAuth', { screen: 'PaymentQR', params: { sendMoneyQRResponse: sent } });
  }
  nav.restart('Loose', {
    screen: 'Feedbacks',
    params: {
      screen: 'TransactionSuccess',
      successTitle: titleOf(total),
      successMessage: 'The money is on its way',
      promptExperience: true,
      kivoSendTransactionId: sent.kivoSendTransactionId,
      halloweenSticker: sent.sticker,
      halloweenStickerLock: sent.lock,
      ...wording,
    },
  });
}

type Later = ReturnType<typeof useLater>['later'];

/** The end of a payment that was accepted. Whoever has left the page hears of it too. */
export function tellSent(later: Later, ...payment: Parameters<typeof showSent>): void {
  const [, total] = payment;
  if (!later(() => showSent(...payment))) showToast({ type: 'success', message: titleOf(total) });
}

/** Nothing was sent, and this is why. */
export function tellFailed(later: Later, errorMessage: string): void {
  const isTold = later(() => {
    opened('(KA)Send & Receive Opened Payment Failed Screen', { error: errorMessage });
    nav.push('Loose', { screen: 'Feedbacks', params: { screen: 'PaymentFailed', errorMessage } });
  });
  if (!isTold) showToast({ type: 'error', message: errorMessage });
}

/** Tells a user whose session ended during a payment what happened to the money. Never shown to the next user. */
export async function tellSignedOut(message: string): Promise<void> {
  const { session } = stores;
  const { generation } = nav;
  // The landing screen shows a toast about the ended session first. It would replace this one.
  await when(() => !session.hasSessionEnded);
  if (nav.generation !== generation || session.idToken) return;
  showToast({ type: 'info', message: `${SESSION_ENDED} ${message}`, displayTime: SIGNED_OUT_MS });
}
