import { observable, runInAction } from 'mobx';
import { dataOf } from '../../api/dataOf';
import { isUnknown } from '../../api/graphQLFetcher';
import { showToast } from '../../components/toast/showToast';
import type { RequestedPayment } from '../../domains/payments/DeclinePayment';
import { moveInTurn, refetchMoney } from '../../domains/wallet/moveMoney';
import { UNKNOWN } from '../../domains/wallet/useMoneyMovement';
import type { GraphQLFetch } from '../../hooks/useGraphQLFetch';
import type { MoneyReceipt } from '../../operations/paymentResponses';
import {
  fetchRecentMoneyReceiptsQuery,
  receiveMoneyMutation,
  receiveMoneyViaEmailSMSMutation,
} from '../../operations/payments';
import { problemIn } from '../../services/problemIn';
import { services } from '../../services/services';
import type { PaymentLink } from '../../stores/global';
import { watchPerson } from '../../stores/session';
import { stores } from '../../stores/stores';
import { clicked, opened } from '../../telemetry/events';
import { PushEvent } from '../../telemetry/PushEvent';
import type { OpenSheet } from './useHomeSheets';

export type LinkOrigin = 'deeplink' | 'swipeCardDeeplink';

const fail = (message: string) => showToast({ type: 'error', message });

function reportReceipt({ receiverMode }: MoneyReceipt) {
  const action = '(KA) Send & Receive Opened Money received screen on Kivo Home ';
  const mode = receiverMode ? `via  ${receiverMode}` : '';
  PushEvent({ category: 'opened', action: `${action}${mode}`, label: `${action}via ${mode}` });
}

const NOT_YET = 'The money from this link isn’t in your balance yet. Please open the link again in a moment.';

/** Set while links are being claimed: two mounted Home screens may both react to a new link. */
let claiming: { isSameUser: () => boolean } | undefined;

/** A payment that came by a link and isn't shown yet. */
interface Arrival {
  receipt: MoneyReceipt;
  nid: string;
  isSameUser: () => boolean;
}

/** Kept outside of the hook: the Home screen that claimed a payment may be closed before the response arrives. */
export const arrivals = observable.box<readonly Arrival[]>([], { deep: false });
const setArrivals = (left: readonly Arrival[]) => runInAction(() => arrivals.set(left));

/** Returns each payment once. Drops those of a user who has signed out. */
export function takeArrival(): Arrival | undefined {
  const [next, ...others] = arrivals.get().filter(({ isSameUser }) => isSameUser());
  setArrivals(others);
  return next;
}

/** Whether a link opens a sheet about a payment instead of a screen. */
export const isAboutPayment = (link: string): boolean =>
  /moneyApprovalRequest|approvalPendingByReceiver/.test(link);

/** Claims payments that came by a link, and shows payments and approval requests. */
export function createPaymentNotices(fetch: GraphQLFetch, openSheet: OpenSheet) {
  let held: { receipt: MoneyReceipt; nid?: string } | undefined;
  /** The transfer id of the payment whose sheet is open. */
  let shown: string | undefined;
  const shownIds = new Set<string>();
  const wasShown = ({ transferId }: MoneyReceipt) => shownIds.has(transferId);
  const isSameUser = watchPerson();

  /** Replaces an earlier entry: a payment without approval is claimed each time the app returns to the foreground. */
  function addArrival(receipt: MoneyReceipt, nid: string) {
    const others = arrivals.get().filter((one) => one.nid !== nid);
    setArrivals([...others, { receipt, nid, isSameUser }]);
  }

  /** `nid` is the id of the link, if the payment came by one. */
  function showReceipt(receipt: MoneyReceipt, nid?: string) {
    shown = receipt.transferId;
    // A payment that has been credited is shown only once.
    held = receipt.isPreApproved ? undefined : { receipt, nid };
    shownIds.add(receipt.transferId);
    reportReceipt(receipt);
    openSheet('receipt', {
      moneyReceipt: receipt,
      onRequestPaymentApprovalDone(paymentRequestSentMessage) {
        held = undefined;
        stores.global.removePaymentLink(nid ?? receipt.transferId);
        opened('(KA) Send & Receive Clicked on Done on Payment Request sent screen');
        void refetchMoney();
        openSheet('requestSent', { paymentRequestSentMessage });
      },
      onRequestPaymentApprovalError(message) {
        held = undefined;
        fail(message);
      },
    });
  }

  /** Shows the next payment that came by a link, unless another one is still open. */
  function showNext() {
    if (shown) return;
    const next = takeArrival();
    if (next) showReceipt(next.receipt, next.nid);
  }

  function sheetClosed() {
    const closed = shown;
    shown = undefined;
    // The same payment may have been claimed again while its sheet was open.
    setArrivals(arrivals.get().filter(({ receipt }) => receipt.transferId !== closed));
    showNext();
  }

  async function credit({ nid, isDoubtful = false }: PaymentLink, receipt: MoneyReceipt) {
    const { global } = stores;
    const input = { internalTransferId: receipt.transferId };
    const outcome = await moveInTurn(() => {
      // Saved before the request: the user may close the app before the response arrives.
      global.setIsPaymentDoubtful(nid, true);
      return fetch(receiveMoneyMutation, { variables: { input }, isVGS: true });
    });
    if (!isSameUser()) return;
    if (outcome.kind === 'unknown') return fail(UNKNOWN);
    if (outcome.kind === 'notSent') return fail(NOT_YET);
    // No request was sent, so the link can still credit the payment.
    if (outcome.kind === 'refused' && outcome.isOffline) {
      global.setIsPaymentDoubtful(nid, isDoubtful);
      return fail(outcome.message);
    }
    global.removePaymentLink(nid);
    if (outcome.kind === 'refused') return fail('Receive money failed');
    addArrival(receipt, nid);
  }

  /** Without a response the link is kept, and claimed again when the app returns to the foreground. */
  async function claim(link: PaymentLink) {
    const { global } = stores;
    const { nid } = link;
    const options = { variables: { input: { transferId: nid } }, isVGS: true };
    const response = await fetch(receiveMoneyViaEmailSMSMutation, options);
    if (!isSameUser()) return;
    if (!response) return fail(services.t.do('error.fallback.network'));
    if (response.isError) {
      if (!isUnknown(response)) global.removePaymentLink(nid);
      return fail(response.error.message || services.t.do('error.fallback.technical'));
    }
    const receipt = response.data?.receiveMoneyViaEmailSMS;
    if (!receipt) return;
    // The sender was asked to approve this payment: the money then arrives without the link.
    if (receipt.inProgress) return global.setIsPaymentDoubtful(nid, true);
    if (receipt.expired) {
      global.removePaymentLink(nid);
      // The backend also reports payments as expired that have already arrived.
      if (!link.isDoubtful) fail('Your received PaymentLink got expired');
    } else if (receipt.isPreApproved) await credit(link, receipt);
    else addArrival(receipt, nid);
  }

  /** Claims each opened payment link, including those that are opened while it runs. */
  async function claimOpened(): Promise<void> {
    if (!isSameUser() || claiming?.isSameUser()) return;
    const run = { isSameUser };
    claiming = run;
    const tried: string[] = [];
    const next = () => stores.global.ownPaymentLinks().find(({ nid }) => !tried.includes(nid));
    try {
      for (let link = next(); link && isSameUser(); link = next()) {
        tried.push(link.nid);
        await claim(link);
      }
    } finally {
      if (claiming === run) claiming = undefined;
    }
  }

  /**
   * Returns the first payment that the user has to see. Unless the user has asked for it, it is returned only if it
   * hasn't been shown yet.
   */
  async function findReceipt(isRequestedByUser: boolean) {
    const response = await fetch(fetchRecentMoneyReceiptsQuery, { isVGS: true });
    const receipts = dataOf(response)?.fetchRecentMoneyReceipts;
    if (!receipts) {
      // Users who haven't asked for the payment see no error: the app looks for it again later.
      if (isRequestedByUser) fail(problemIn(response) ?? services.t.do('error.fallback.technical'));
      return undefined;
    }
    const [first] = receipts;
    return first && (isRequestedByUser || !wasShown(first)) ? first : undefined;
  }

  function showApprovalRequest(transferActivityId: string) {
    opened('(KA) Send & Receive Opened Approval Requested screen');
    openSheet('approvalRequested', {
      transferActivityId,
      onApprovePress(isApproved) {
        if (isApproved) showToast({ type: 'success', message: 'Payment approved success' });
        else fail('Payment approve failed');
      },
      onDeclinePress(payment: RequestedPayment) {
        clicked('(KA) Send & Receive Clicked on Decline on Approval Requested screen');
        opened('(KA) Send & Receive Opened Payment Declined screen');
        openSheet('declinePayment', payment);
      },
    });
  }

  async function followLink(link: string, origin: LinkOrigin) {
    if (link.includes('moneyApprovalRequest')) {
      const path = link.replace(/\?.*/, '');
      const id =
        origin === 'swipeCardDeeplink' ? link.split('transferactivityId=')[1] : path.split('/').at(-1);
      if (id) showApprovalRequest(id);
    } else if (link.includes('approvalPendingByReceiver')) {
      if (held) return showReceipt(held.receipt, held.nid);
      const receipt = await findReceipt(true);
      if (receipt) showReceipt(receipt);
    }
  }

  const isShowing = () => !!shown;
  return { claimOpened, findReceipt, showReceipt, showNext, sheetClosed, isShowing, followLink, wasShown };
}
