import { type RefObject, useEffect, useRef, useState } from 'react';
import { Keyboard } from 'react-native';
import type { SheetHandle } from '../../components/sheet/CustomBottomSheet';
import { topUpByCard } from '../../domains/payments/cardTopUp';
import type { SendMoneyParams } from '../../domains/payments/receiver';
import { loadFunds } from '../../domains/wallet/loadFunds';
import { useMoneyMovement } from '../../domains/wallet/useMoneyMovement';
import { useGraphQLFetch } from '../../hooks/useGraphQLFetch';
import { useInFront } from '../../hooks/useInFront';
import { useLater } from '../../hooks/useLater';
import { services } from '../../services/services';
import { stores } from '../../stores/stores';
import { useObserved } from '../../stores/useObserved';
import { clicked, opened } from '../../telemetry/events';
import { PushEvent } from '../../telemetry/PushEvent';
import { currencyFormatted, fromCents } from '../../utils/money';
import { checkLimit, type TransactionType } from './checkLimit';
import { sendPayment, showFailed, showSent } from './sending';
import { MOST, type Parts } from './split';

const wording = {
  successButtonLabel: 'Done',
  analyticsEventData: {
    eventName: '(KA) Opened Send money success screen',
    onCloseEvent: '(KA) Send money clicked on Done on success screen',
  },
};

const NOT_SENT = { kind: 'notSent' } as const;

const readDeclined = () => stores.session.cardDeclinedWhileSendingMoney;

/** What is said when a card was charged for a payment that then wasn't made. */
const strandedText = (cents: number) =>
  `The ${currencyFormatted(cents / 100)} that you paid by card is in your Kivo balance. It was not sent.`;

interface Sending {
  sheet: RefObject<SheetHandle | null>;
  parts: Parts;
  routeParams: SendMoneyParams;
  /** The page of the sheet shows that it waits, or no longer. */
  isLoading?: (isOn: boolean) => void;
  amountLimitExceeded?: () => void;
  /** The balances have changed: what was split by hand doesn't hold any more. */
  forgetSplit: () => void;
}

/** From "Confirm & Pay" to the end: explainer, lock, limits, card and payment. All of it is one movement of money. */
export function useSending({ sheet, parts, routeParams, forgetSplit, ...page }: Sending) {
  const { move, isMoving, notice } = useMoneyMovement();
  const fetch = useGraphQLFetch();
  const { later } = useLater();
  const explainer = useRef<SheetHandle>(null);
  const declined = useRef<SheetHandle>(null);
  const [message, setMessage] = useState('');
  /** How often another card took the place of a declined one. */
  const retries = useRef(0);

  const isCardDeclined = useObserved(readDeclined);
  const isInFront = useInFront();
  useEffect(() => {
    if (isCardDeclined && isInFront) declined.current?.present();
  }, [isCardDeclined, isInFront]);

  /** Back where the person was, with the reason. */
  function showAgain(reason: string) {
    setMessage(reason);
    later(() => sheet.current?.present());
  }

  async function isAllowed(transactionType: TransactionType, cents: number): Promise<boolean> {
    const refusal = await checkLimit(fetch, transactionType, cents);
    if (refusal?.isByBackend)
      opened('KA) Send & Receive Daily funds loading limit exceeded', { transactionType });
    if (refusal) showAgain(refusal.message);
    return !refusal;
  }

  const isWithinLimits = async ({ total, other }: Parts) =>
    (await isAllowed('SEND', total)) && (!other || (await isAllowed('ADD_MONEY', other)));

  async function isPaidByCard({ total, kivo, brella, other }: Parts): Promise<boolean> {
    const end = await topUpByCard({
      sendAmount: fromCents(total),
      otherAmount: fromCents(other),
      kivoAmount: fromCents(kivo),
      brellaAmount: fromCents(brella),
      noOfTimesUserTriedWithNewCard: retries.current,
    });
    if (end !== 'left') return end === 'arrived';
    await loadFunds();
    forgetSplit();
    showAgain(strandedText(other));
    return false;
  }

  async function carryOut(paid: Parts, isRetry: boolean) {
    setMessage('');
    if (!isRetry) {
      reportChecks(paid);
      if (!(await isWithinLimits(paid))) return NOT_SENT;
    }
    if (paid.other && !(await isPaidByCard(paid))) return NOT_SENT;
    return sendPayment(fetch, paid, routeParams);
  }

  /** Another card takes up where the declined one ended: the lock and the limits were passed. */
  async function pay(isRetry = false) {
    explainer.current?.close();
    const paid = { ...parts };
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
    if (outcome.kind === 'done') return later(() => showSent(outcome.data, paid.total, routeParams, wording));
    page.isLoading?.(false);
    if (outcome.kind !== 'refused') return;
    forgetSplit();
    const reason = paid.other ? `${outcome.message} ${strandedText(paid.other)}` : outcome.message;
    later(() => showFailed(reason));
  }

  function reportChecks({ total, brella }: Parts) {
    if (brella) clicked('(KA) Clicked agree & continue on accessing brella screen');
    clicked('(KA) Send & Receive Clicked Continue on Payment Method Screen', { amount: fromCents(total) });
  }

  function confirm() {
    Keyboard.dismiss();
    sheet.current?.close();
    if (parts.total > MOST) return page.amountLimitExceeded?.();
    if (!parts.brella) return pay();
    const action = '(KA) opened accessing brella screen';
    PushEvent({ category: 'opened', action, label: `${action} on Payment Sending` });
    explainer.current?.present();
  }

  function leaveDeclined() {
    declined.current?.dismiss();
    stores.session.setCardDeclinedWhileSendingMoney(false);
  }
  function tryAnotherCard() {
    leaveDeclined();
    retries.current += 1;
    return pay(true);
  }
  /** Only what is there already. The amount is entered anew. */
  function sendTheRest() {
    leaveDeclined();
    const params = {
      totalAmountToBeSent: fromCents(parts.kivo + parts.brella),
      amountKivo: fromCents(parts.kivo),
      amountBrella: fromCents(parts.brella),
      amountOther: 0,
    };
    services.nav.replace('PostAuth', { screen: 'SendTo', params });
  }

  return {
    ...{ confirm, pay, tryAnotherCard, sendTheRest, explainer, declined },
    ...{ isMoving, notice, message, forgetMessage: () => setMessage('') },
  };
}
