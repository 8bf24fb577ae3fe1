import { when } from 'mobx';
import { checkSuccess } from '../../api/checkSuccess';
import type { GraphQLFetchResult } from '../../api/graphQLFetcher';
import { hideToast, showToast, toast } from '../../components/toast/showToast';
import type { ShowResult } from '../../components/toast/useResult';
import { SESSION_ENDED } from '../../constants/messages';
import type { SendMoneyParams } from '../../domains/payments/receiver';
import type { MoneyOutcome } from '../../domains/wallet/moveMoney';
import type { GraphQLFetch } from '../../hooks/useGraphQLFetch';
import type { SentMoney } from '../../operations/paymentResponses';
import { sendMoney } from '../../operations/payments';
import { services } from '../../services/services';
import { stores } from '../../stores/stores';
import { opened } from '../../telemetry/events';
import { PushEvent } from '../../telemetry/PushEvent';
import { getValidPhoneNumber } from '../../utils/contact';
import { currencyFormatted } from '../../utils/money';

/** Cents, in total and by source. */
export interface Amounts {
  total: number;
  kivo: number;
  brella: number;
  other: number;
}

/** Longer than other toasts, because users don't expect a message about money on the landing screen. */
const SIGNED_OUT_MS = 12_000;

const ACCEPTED = ['send_processed', 'send_initiated'];

/**
 * The backend accepts ten digits, after "+1" if the number has its country code. All other numbers are sent unchanged,
 * so that the backend refuses them with a reason.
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

/** Sends the payment. Only call it in the `send` of a money movement, which prevents a second payment. */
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
  const result = checkSuccess(await fetch(sendMoney, { variables: { input } }));
  if (!result || result.isError) return result;
  const sent = result.data?.sendMoney;
  // Neither accepted nor refused: the money may have been moved.
  return sent && ACCEPTED.includes(sent.status ?? '') ? { kind: 'done', data: sent } : { kind: 'unknown' };
}

const { nav } = services;

/** Texts and events of the success screen for a payment to a contact. */
interface Wording {
  successButtonLabel: string;
  analyticsEventData: Record<'eventName' | 'onCloseEvent', `(KA) ${string}`>;
}

const titleOf = (total: number) => `${currencyFormatted(total / 100)} Sent`;

/** Closes all screens that led to the payment, so that the user can't go back to them. */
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

export function showSuccess(showResult: ShowResult, ...payment: Parameters<typeof showSent>): void {
  const [, total] = payment;
  showResult(() => showSent(...payment), { type: 'success', message: titleOf(total) });
}

/** Shows why nothing was sent. */
export function showFailure(showResult: ShowResult, errorMessage: string): void {
  function open() {
    opened('(KA)Send & Receive Opened Payment Failed Screen', { error: errorMessage });
    nav.push('Loose', { screen: 'Feedbacks', params: { screen: 'PaymentFailed', errorMessage } });
  }
  showResult(open, { type: 'error', message: errorMessage });
}

/** Tells a user whose session ended during a payment what happened to the money. Never shown to the next user. */
export async function notifySignedOut(message: string): Promise<void> {
  const { session } = stores;
  const { generation } = nav;
  // The landing screen shows a toast about the ended session first. It would replace this one.
  await when(() => !session.hasSessionEnded);
  if (nav.generation !== generation || session.idToken) return;
  const text = `${SESSION_ENDED} ${message}`;
  showToast({ type: 'info', message: text, displayTime: SIGNED_OUT_MS });
  // Another user can sign in while the toast is still visible.
  const hide = () => toast.get()?.message === text && hideToast();
  when(() => !!session.idToken, hide, { timeout: SIGNED_OUT_MS, onError: () => undefined });
}
