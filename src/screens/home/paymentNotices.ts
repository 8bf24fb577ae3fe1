import { observable, runInAction } from 'mobx';
import { checkSuccess } from '../../api/checkSuccess';
import { dataOf } from '../../api/dataOf';
import { isUnknown } from '../../api/graphQLFetcher';
import { showToast } from '../../components/toast/showToast';
import { SESSION_ENDED } from '../../constants/messages';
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
import { watchUser } from '../../stores/session';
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

/** A payment from another user that this user hasn't seen yet. */
interface Arrival {
  receipt: MoneyReceipt;
  /** The id of the link, if the payment came by one. */
  nid?: string;
  /** The user who was paid. Missing if their record hadn't loaded yet. */
  userId?: string;
  isSameUser: () => boolean;
}

/** Also true if the user has signed in again since then, for example because their token had expired. */
const isOwn = ({ userId, isSameUser }: Arrival) =>
  isSameUser() || (!!userId && userId === stores.user.detail?.userId);

const arrivals = observable.box<readonly Arrival[]>([], { deep: false });

/**
 * The payments whose sheet the user hasn't closed yet. They are kept outside of Home, because another Home or the choice
 * of a lock may replace it at any moment, and the backend reports a payment only once.
 */
export const readArrivals = (): readonly Arrival[] => arrivals.get();

/** Removes this payment, and those of other users. */
function removeArrival(transferId: string) {
  const isLeft = (arrival: Arrival) => arrival.receipt.transferId !== transferId && isOwn(arrival);
  runInAction(() => arrivals.set(readArrivals().filter(isLeft)));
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
  const isSameUser = watchUser();
  /**
   * Users without a lock have to set one up first, which replaces this Home, and the next Home looks for payments. The
   * backend reports each payment only once: if this Home asked for it and the user then closed the app, they would never
   * see it.
   */
  const isAboutToClose = () => stores.session.isBlockedForBiometricRegistration;

  /** `nid` is the id of the link, if the payment came by one. */
  function addArrival(receipt: MoneyReceipt, nid?: string) {
    // A payment without approval is claimed each time the app returns to the foreground.
    removeArrival(receipt.transferId);
    const userId = stores.user.detail?.userId ?? undefined;
    runInAction(() => arrivals.set([...readArrivals(), { receipt, nid, userId, isSameUser }]));
  }

  function showReceipt(receipt: MoneyReceipt, nid?: string) {
    shown = receipt.transferId;
    addArrival(receipt, nid);
    // A payment that has been credited is shown only once.
    held = receipt.isPreApproved ? undefined : { receipt, nid };
    shownIds.add(receipt.transferId);
    reportReceipt(receipt);
    openSheet('receipt', {
      moneyReceipt: receipt,
      onRequestPaymentApprovalDone(paymentRequestSentMessage) {
        held = undefined;
        removeArrival(receipt.transferId);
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

  /** Only payments that came by a link replace another open sheet, because the user has asked for them. */
  function showNext(isSheetOpen: boolean) {
    if (shown) return;
    const next = readArrivals().find((arrival) => isOwn(arrival) && (arrival.nid || !isSheetOpen));
    if (next) showReceipt(next.receipt, next.nid);
  }

  function sheetClosed() {
    if (shown) removeArrival(shown);
    shown = undefined;
  }

  async function credit({ nid, isDoubtful = false }: PaymentLink, receipt: MoneyReceipt) {
    const { global } = stores;
    const input = { internalTransferId: receipt.transferId };
    const outcome = await moveInTurn(async () => {
      // Saved before the request: the user may close the app before the response arrives.
      global.setIsPaymentDoubtful(nid, true);
      return checkSuccess(await fetch(receiveMoneyMutation, { variables: { input }, isVGS: true }));
    });
    if (!isSameUser()) return;
    if (outcome.kind === 'unknown') return fail(UNKNOWN);
    if (outcome.kind === 'notSent') return fail(NOT_YET);
    // The link can still credit the payment: with a connection, or after the next sign-in.
    if (outcome.kind === 'refused' && (outcome.isOffline || outcome.message === SESSION_ENDED)) {
      global.setIsPaymentDoubtful(nid, isDoubtful);
      if (outcome.isOffline) fail(outcome.message);
      return;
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
    const response = checkSuccess(await fetch(receiveMoneyViaEmailSMSMutation, options));
    if (!isSameUser()) return;
    if (!response) return fail(services.t.do('error.fallback.network'));
    if (response.isError) {
      // The link is claimed again after the next sign-in.
      if (response.error.message === SESSION_ENDED) return;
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
    if (!isSameUser() || isAboutToClose() || claiming?.isSameUser()) return;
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

  const fetchReceipts = () => fetch(fetchRecentMoneyReceiptsQuery, { isVGS: true });

  /** Looks for a payment that the user hasn't asked for. An error isn't shown: the app looks for it again later. */
  async function findNew() {
    if (isAboutToClose()) return;
    const receipt = dataOf(await fetchReceipts())?.fetchRecentMoneyReceipts?.[0];
    if (receipt && !shownIds.has(receipt.transferId)) addArrival(receipt);
  }

  /** Shows the payment that a link is about. */
  async function showRecent() {
    if (held) return showReceipt(held.receipt, held.nid);
    const response = await fetchReceipts();
    const receipts = dataOf(response)?.fetchRecentMoneyReceipts;
    if (!receipts) fail(problemIn(response) ?? services.t.do('error.fallback.technical'));
    else if (receipts[0]) showReceipt(receipts[0]);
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
    } else if (link.includes('approvalPendingByReceiver')) await showRecent();
  }

  return { claimOpened, findNew, showNext, sheetClosed, followLink };
}
