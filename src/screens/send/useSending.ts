import { type RefObject, useRef, useState } from 'react';
import { Keyboard } from 'react-native';
import type { SheetHandle } from '../../components/sheet/CustomBottomSheet';
import { useResult } from '../../components/toast/useResult';
import { SESSION_ENDED } from '../../constants/messages';
import { topUpByCard } from '../../domains/payments/cardTopUp';
import { checkLimit, type Refusal, type TransactionType } from '../../domains/payments/checkLimit';
import type { SendMoneyParams } from '../../domains/payments/receiver';
import { useCardPageCheck } from '../../domains/payments/useCardPageCheck';
import { loadFunds } from '../../domains/wallet/loadFunds';
import { useMoneyMovement } from '../../domains/wallet/useMoneyMovement';
import { useGraphQLFetch } from '../../hooks/useGraphQLFetch';
import { stores } from '../../stores/stores';
import { clicked, opened } from '../../telemetry/events';
import { PushEvent } from '../../telemetry/PushEvent';
import { currencyFormatted, fromCents } from '../../utils/money';
import { notifySignedOut, sendPayment, showFailure, showSuccess } from './sending';
import { areSameFunds, type Funds, fundsOf, MAX_PAYMENT, MIN_PAYMENT, type Parts } from './split';

const wording = {
  successButtonLabel: 'Done',
  analyticsEventData: {
    eventName: '(KA) Opened Send money success screen',
    onCloseEvent: '(KA) Send money clicked on Done on success screen',
  },
} as const;

/** The codes of refusals before the payment. They open the sheet again, with the reason. */
const BACK_TO_SHEET = 'again';
const OVER_LIMIT = 'limit';
const refuseInSheet = (message: string, code = BACK_TO_SHEET) =>
  ({ kind: 'refused', message, code }) as const;

const DECLINED = 'declined';
const cardDeclined = {
  kind: 'refused',
  message: 'Your card was declined, and your payment was not sent.',
  code: DECLINED,
} as const;

/** Shown if a card was charged, but the payment failed afterwards. */
const strandedText = (cents: number) =>
  `The ${currencyFormatted(cents / 100)} that you paid by card is in your Kivo balance. It was not sent.`;

const sentence = (text: string) => text.trim().replace(/[^.!?]$/, '$&.');

interface Sending {
  sheet: RefObject<SheetHandle | null>;
  parts: Parts;
  /** The balances that were shown when the payment was split into its parts. */
  splitFunds: Funds;
  routeParams: SendMoneyParams;
  /** Tells the screen whether a payment is running. */
  isLoading?: (isOn: boolean) => void;
  amountLimitExceeded?: () => void;
  /** Changes the amount on the screen, and with it the split that the sheet proposes. */
  onChangeAmountValue: (amount: string) => void;
}

/**
 * Everything after "Confirm & Pay": the explanation of the advance, the lock, limits, card and payment. It is a single
 * money movement, so that no other one can start in between.
 */
export function useSending({ sheet, parts, splitFunds, routeParams, ...page }: Sending) {
  const { move, isMoving, notice } = useMoneyMovement({ keepsNotice: true });
  const fetch = useGraphQLFetch();
  const showResult = useResult();
  const checkCardPage = useCardPageCheck();
  const explainer = useRef<SheetHandle>(null);
  const declined = useRef<SheetHandle>(null);
  const [refusal, setRefusal] = useState<Refusal>();
  /** The split as the user has confirmed it, and its balances. They can change before it is sent. */
  const [confirmed, setConfirmed] = useState(parts);
  const confirmedFunds = useRef(splitFunds);
  /** How often the user has tried another card after a declined one. */
  const retries = useRef(0);

  /** Opens the sheet again with the reason. */
  function reopenSheet(reason: Refusal) {
    setRefusal(reason);
    showResult(() => sheet.current?.present(), { type: 'error', message: reason.message });
  }

  async function refusalOf(transactionType: TransactionType, cents: number) {
    const refused = await checkLimit(fetch, transactionType, cents);
    if (!refused?.isLimit) return refused && refuseInSheet(refused.message);
    opened('KA) Send & Receive Daily funds loading limit exceeded', { transactionType });
    return refuseInSheet(refused.message, OVER_LIMIT);
  }

  const checkLimits = async ({ total, other }: Parts) =>
    (await refusalOf('SEND', total)) ?? (other ? refusalOf('ADD_MONEY', other) : undefined);

  /** Returns the outcome if the payment ends here, otherwise `undefined`. */
  async function payByCard({ total, kivo, brella, other }: Parts) {
    const problem = await checkCardPage(() =>
      areSameFunds(fundsOf(stores.user.fundsSummary), confirmedFunds.current)
        ? undefined
        : 'Your balance has changed. Please check the amounts before you pay.',
    );
    if (problem) return refuseInSheet(problem);
    const end = await topUpByCard({
      sendAmount: fromCents(total),
      otherAmount: fromCents(other),
      kivoAmount: fromCents(kivo),
      brellaAmount: fromCents(brella),
      noOfTimesUserTriedWithNewCard: retries.current,
    });
    if (end === 'arrived') return undefined;
    if (end === 'declined') return cardDeclined;
    if (end === 'unpaid') return { kind: 'notSent' } as const;
    if (stores.session.idToken) await loadFunds();
    // The token may also have been refused just now, by the request for the balance.
    if (!stores.session.idToken) void notifySignedOut(strandedText(other));
    return refuseInSheet(strandedText(other));
  }

  async function carryOut(paid: Parts, isRetry: boolean, willMoveNow: () => void) {
    setRefusal(undefined);
    if (!isRetry) {
      reportChecks(paid);
      const refused = await checkLimits(paid);
      if (refused) return refused;
    }
    const end = paid.other ? await payByCard(paid) : undefined;
    if (end) return end;
    willMoveNow();
    const result = await sendPayment(fetch, paid, routeParams);
    const isTokenRefused = result && 'error' in result && result.error.message === SESSION_ENDED;
    if (paid.other && isTokenRefused) void notifySignedOut(strandedText(paid.other));
    return result;
  }

  /** With `isRetry` the payment continues with another card. The lock and the limits were passed before. */
  async function pay(paid = confirmed, isRetry = false) {
    explainer.current?.dismiss();
    let hasStarted = false;
    const outcome = await move({
      lock: isRetry ? 'none' : 'sendMoney',
      send: async (willMoveNow) => {
        hasStarted = true;
        page.isLoading?.(true);
        const end = await carryOut(paid, isRetry, willMoveNow);
        // After a successful payment the waiting screen stays until the success screen replaces it.
        if (!end || !('kind' in end) || end.kind !== 'done') page.isLoading?.(false);
        return end;
      },
    });
    if (!hasStarted) return;
    if (outcome.kind === 'done')
      return showSuccess(showResult, outcome.data, paid.total, routeParams, wording);
    page.isLoading?.(false);
    if (outcome.kind !== 'refused') return;
    const { message: reason, code } = outcome;
    if (code === BACK_TO_SHEET || code === OVER_LIMIT)
      return reopenSheet({ message: reason, isLimit: code === OVER_LIMIT });
    if (code === DECLINED)
      return showResult(() => declined.current?.present(), { type: 'error', message: reason });
    showFailure(showResult, paid.other ? `${sentence(reason)} ${strandedText(paid.other)}` : reason);
  }

  function reportChecks({ total, brella }: Parts) {
    if (brella) clicked('(KA) Clicked agree & continue on accessing brella screen');
    clicked('(KA) Send & Receive Clicked Continue on Payment Method Screen', { amount: fromCents(total) });
  }

  function confirm() {
    Keyboard.dismiss();
    sheet.current?.dismiss();
    if (parts.total > MAX_PAYMENT) return page.amountLimitExceeded?.();
    setConfirmed(parts);
    confirmedFunds.current = splitFunds;
    if (!parts.brella) return pay(parts);
    const action = '(KA) opened accessing brella screen';
    PushEvent({ category: 'opened', action, label: `${action} on Payment Sending` });
    explainer.current?.present();
  }

  const withoutCard = confirmed.kivo + confirmed.brella;
  const amountWithoutCard = withoutCard < MIN_PAYMENT ? 0 : withoutCard;
  function tryAnotherCard() {
    declined.current?.dismiss();
    retries.current += 1;
    return pay(confirmed, true);
  }
  /**
   * Sends the payment without the card's part. The sheet opens first, because the user has to confirm the new amount.
   */
  function sendTheRest() {
    declined.current?.dismiss();
    page.onChangeAmountValue(fromCents(amountWithoutCard));
    sheet.current?.present();
  }

  return {
    confirm,
    pay,
    tryAnotherCard,
    sendTheRest,
    explainer,
    declined,
    /** Cents that can be sent without a card. 0 if that is less than the smallest payment. */
    amountWithoutCard,
    /** The part of the payment that comes from the advance. */
    advance: confirmed.brella,
    isMoving,
    notice,
    refusal,
    clearRefusal: () => setRefusal(undefined),
  };
}
