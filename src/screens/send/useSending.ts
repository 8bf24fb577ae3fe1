import { type RefObject, useEffect, useRef, useState } from 'react';
import { Keyboard } from 'react-native';
import type { SheetHandle } from '../../components/sheet/CustomBottomSheet';
import { showToast } from '../../components/toast/showToast';
import { SESSION_ENDED } from '../../constants/messages';
import { topUpByCard } from '../../domains/payments/cardTopUp';
import { checkLimit, type TransactionType } from '../../domains/payments/checkLimit';
import type { SendMoneyParams } from '../../domains/payments/receiver';
import { loadFunds } from '../../domains/wallet/loadFunds';
import { useMoneyMovement } from '../../domains/wallet/useMoneyMovement';
import { useGraphQLFetch } from '../../hooks/useGraphQLFetch';
import { useInFront } from '../../hooks/useInFront';
import { useLater } from '../../hooks/useLater';
import { stores } from '../../stores/stores';
import { useObserved } from '../../stores/useObserved';
import { clicked, opened } from '../../telemetry/events';
import { PushEvent } from '../../telemetry/PushEvent';
import { currencyFormatted, fromCents } from '../../utils/money';
import { sendPayment, tellFailed, tellSent, tellSignedOut } from './sending';
import { LEAST, MOST, type Parts } from './split';

const wording = {
  successButtonLabel: 'Done',
  analyticsEventData: {
    eventName: '(KA) Opened Send money success screen',
    onCloseEvent: '(KA) Send money clicked on Done on success screen',
  },
} as const;

/** What ends a payment before it is sent: the sheet is there again, and says why. */
const AGAIN = 'again';
const backWith = (message: string) => ({ kind: 'refused', message, code: AGAIN }) as const;

const readDeclined = () => stores.session.cardDeclinedWhileSendingMoney;

/** What is said when a card was charged for a payment that then wasn't made. */
const strandedText = (cents: number) =>
  `The ${currencyFormatted(cents / 100)} that you paid by card is in your Kivo balance. It was not sent.`;

const sentence = (text: string) => text.trim().replace(/[^.!?]$/, '$&.');

interface Sending {
  sheet: RefObject<SheetHandle | null>;
  parts: Parts;
  routeParams: SendMoneyParams;
  /** The page of the sheet shows that it waits, or no longer. */
  isLoading?: (isOn: boolean) => void;
  amountLimitExceeded?: () => void;
  /** Changes the amount on the page, and with it what the sheet proposes. */
  onChangeAmountValue: (amount: string) => void;
}

/** From "Confirm & Pay" to the end: explainer, lock, limits, card and payment. All of it is one movement of money. */
export function useSending({ sheet, parts, routeParams, ...page }: Sending) {
  const { move, isMoving, notice } = useMoneyMovement();
  const fetch = useGraphQLFetch();
  const { later } = useLater();
  const explainer = useRef<SheetHandle>(null);
  const declined = useRef<SheetHandle>(null);
  const [message, setMessage] = useState('');
  /** As it was confirmed, whatever the balances do until it is sent. */
  const [confirmed, setConfirmed] = useState(parts);
  /** How often another card took the place of a declined one. */
  const retries = useRef(0);

  const isCardDeclined = useObserved(readDeclined);
  const isInFront = useInFront();
  useEffect(() => {
    if (isCardDeclined && isInFront) declined.current?.present();
  }, [isCardDeclined, isInFront]);
  // The next payment has nothing to do with this one's card.
  useEffect(() => () => stores.session.setCardDeclinedWhileSendingMoney(false), []);

  /** Back where the person was, with the reason. Whoever has left the page hears of it too. */
  function showAgain(reason: string) {
    setMessage(reason);
    if (!later(() => sheet.current?.present())) showToast({ type: 'error', message: reason });
  }

  async function refusalOf(transactionType: TransactionType, cents: number) {
    const refusal = await checkLimit(fetch, transactionType, cents);
    if (refusal?.isByBackend)
      opened('KA) Send & Receive Daily funds loading limit exceeded', { transactionType });
    return refusal && backWith(refusal.message);
  }

  const checkLimits = async ({ total, other }: Parts) =>
    (await refusalOf('SEND', total)) ?? (other ? refusalOf('ADD_MONEY', other) : undefined);

  /** What ends the payment there, if anything does. */
  async function payByCard({ total, kivo, brella, other }: Parts) {
    const end = await topUpByCard({
      sendAmount: fromCents(total),
      otherAmount: fromCents(other),
      kivoAmount: fromCents(kivo),
      brellaAmount: fromCents(brella),
      noOfTimesUserTriedWithNewCard: retries.current,
    });
    if (end === 'arrived') return undefined;
    if (end === 'unpaid') return { kind: 'notSent' } as const;
    if (stores.session.idToken) await loadFunds();
    else void tellSignedOut(strandedText(other));
    return backWith(strandedText(other));
  }

  async function carryOut(paid: Parts, isRetry: boolean) {
    setMessage('');
    if (!isRetry) {
      reportChecks(paid);
      const refusal = await checkLimits(paid);
      if (refusal) return refusal;
    }
    const end = paid.other ? await payByCard(paid) : undefined;
    if (end) return end;
    const answer = await sendPayment(fetch, paid, routeParams);
    const isTokenRefused = answer && 'error' in answer && answer.error.message === SESSION_ENDED;
    if (paid.other && isTokenRefused) void tellSignedOut(strandedText(paid.other));
    return answer;
  }

  /** Another card takes up where the declined one ended: the lock and the limits were passed. */
  async function pay(paid = confirmed, isRetry = false) {
    explainer.current?.dismiss();
    let hasBegun = false;
    const outcome = await move({
      lock: isRetry ? 'none' : 'sendMoney',
      send: async () => {
        hasBegun = true;
        page.isLoading?.(true);
        const end = await carryOut(paid, isRetry);
        // After a payment the waiting page stands until the last page takes its place.
        if (!end || !('kind' in end) || end.kind !== 'done') page.isLoading?.(false);
        return end;
      },
    });
    if (!hasBegun) return;
    if (outcome.kind === 'done') return tellSent(later, outcome.data, paid.total, routeParams, wording);
    page.isLoading?.(false);
    if (outcome.kind !== 'refused') return;
    if (outcome.code === AGAIN) return showAgain(outcome.message);
    tellFailed(
      later,
      paid.other ? `${sentence(outcome.message)} ${strandedText(paid.other)}` : outcome.message,
    );
  }

  function reportChecks({ total, brella }: Parts) {
    if (brella) clicked('(KA) Clicked agree & continue on accessing brella screen');
    clicked('(KA) Send & Receive Clicked Continue on Payment Method Screen', { amount: fromCents(total) });
  }

  function confirm() {
    Keyboard.dismiss();
    sheet.current?.dismiss();
    if (parts.total > MOST) return page.amountLimitExceeded?.();
    setConfirmed(parts);
    if (!parts.brella) return pay(parts);
    const action = '(KA) opened accessing brella screen';
    PushEvent({ category: 'opened', action, label: `${action} on Payment Sending` });
    explainer.current?.present();
  }

  const withoutCard = confirmed.kivo + confirmed.brella;
  const ready = withoutCard < LEAST ? 0 : withoutCard;
  function leaveDeclined() {
    declined.current?.dismiss();
    stores.session.setCardDeclinedWhileSendingMoney(false);
  }
  function tryAnotherCard() {
    leaveDeclined();
    retries.current += 1;
    return pay(confirmed, true);
  }
  /** The same payment without its part by card. The sheet shows it first: it has to be confirmed again. */
  function sendTheRest() {
    leaveDeclined();
    page.onChangeAmountValue(fromCents(ready));
    sheet.current?.present();
  }

  return {
    confirm,
    pay,
    tryAnotherCard,
    sendTheRest,
    explainer,
    declined,
    /** What can be sent without a card, 0 if that is too little for a payment. */
    ready,
    /** How much of the payment is an advance. */
    advance: confirmed.brella,
    isMoving,
    notice,
    message,
    forgetMessage: () => setMessage(''),
  };
}
