import { observable, runInAction } from 'mobx';
import { dataOf } from '../../api/dataOf';
import { isUnknown } from '../../api/graphQLFetcher';
import { showToast } from '../../components/toast/showToast';
import type { RequestedPayment } from '../../domains/payments/DeclinePayment';
import { loadAnew, moveMoney } from '../../domains/wallet/moveMoney';
import { UNKNOWN } from '../../domains/wallet/useMoneyMovement';
import type { GraphQLFetch } from '../../hooks/useGraphQLFetch';
import type { MoneyReceipt } from '../../operations/paymentAnswers';
import {
  fetchRecentMoneyReceiptsQuery,
  receiveMoneyMutation,
  receiveMoneyViaEmailSMSMutation,
} from '../../operations/payments';
import { problemIn } from '../../services/problemIn';
import { services } from '../../services/services';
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

/** Whose payment is being claimed: two pages of the tabs may hear of its link. */
let claiming: { generation: number } | undefined;
/** Whether it arrived isn't known. */
let doubtful: string | undefined;

interface Arrived {
  receipt: MoneyReceipt;
  generation: number;
}

/** What a link has brought. The Home that claimed it may be gone by then: the present one shows it. */
export const arrived = observable.box<Arrived | undefined>(undefined, { deep: false });

/** Hands it over once, and to nobody who has signed in since. */
export function takeArrived(): MoneyReceipt | undefined {
  const found = arrived.get();
  runInAction(() => arrived.set(undefined));
  return found?.generation === services.nav.generation ? found.receipt : undefined;
}

/** Whether a link asks for a sheet about a payment, not for a page. */
export const isAboutPayment = (link: string): boolean =>
  /moneyApprovalRequest|approvalPendingByReceiver/.test(link);

/** What Home does about payments from and to others: it claims, shows and lets approve them. */
export function createPaymentNotices(fetch: GraphQLFetch, openSheet: OpenSheet) {
  let held: MoneyReceipt | undefined;
  const offered = new Set<string>();
  const wasOffered = ({ transferId }: MoneyReceipt) => offered.has(transferId);
  const { generation } = services.nav;

  const isSignedOut = () => services.nav.generation !== generation;

  const arrive = (receipt: MoneyReceipt) => runInAction(() => arrived.set({ receipt, generation }));

  function showReceipt(receipt: MoneyReceipt) {
    // What has arrived is told once.
    held = receipt.isPreApproved ? undefined : receipt;
    offered.add(receipt.transferId);
    reportReceipt(receipt);
    openSheet('receipt', {
      moneyReceipt: receipt,
      onRequestPaymentApprovalDone(paymentRequestSentMessage) {
        held = undefined;
        opened('(KA) Send & Receive Clicked on Done on Payment Request sent screen');
        void loadAnew();
        openSheet('requestSent', { paymentRequestSentMessage });
      },
      onRequestPaymentApprovalError(message) {
        held = undefined;
        fail(message);
      },
    });
  }

  async function credit(nid: string, receipt: MoneyReceipt) {
    const input = { internalTransferId: receipt.transferId };
    const outcome = await moveMoney({
      lock: 'none',
      send: () => fetch(receiveMoneyMutation, { variables: { input }, isVGS: true }),
    });
    if (outcome.kind === 'unknown') {
      doubtful = nid;
      return fail(UNKNOWN);
    }
    if (outcome.kind === 'notSent') return;
    // Nothing went out: the money still waits behind its link.
    if (outcome.kind === 'refused' && outcome.isOffline) return fail(outcome.message);
    stores.global.setNid(null);
    if (outcome.kind === 'refused') return fail('Receive money failed');
    arrive(receipt);
  }

  /** Until there is an answer, the link stays for the next time that the app comes to the front. */
  async function claim(nid: string) {
    const { global } = stores;
    const options = { variables: { input: { transferId: nid } }, isVGS: true };
    const answer = await fetch(receiveMoneyViaEmailSMSMutation, options);
    if (isSignedOut()) return;
    if (!answer) return fail(services.t.do('error.fallback.network'));
    if (answer.isError) {
      if (!isUnknown(answer)) global.setNid(null);
      return fail(answer.error.message || services.t.do('error.fallback.technical'));
    }
    const receipt = answer.data?.receiveMoneyViaEmailSMS;
    if (!receipt || receipt.inProgress) return;
    if (receipt.expired) {
      global.setNid(null);
      // Whoever may have it already was told to look at the balance.
      if (doubtful !== nid) fail('Your received PaymentLink got expired');
    } else if (receipt.isPreApproved) await credit(nid, receipt);
    else arrive(receipt);
  }

  /** Sees to the payment link that was opened, if there is one. */
  async function claimOpened(): Promise<void> {
    const { nid } = stores.global;
    if (!nid || claiming?.generation === generation) return;
    const own = { generation };
    claiming = own;
    await claim(nid).finally(() => {
      if (claiming === own) claiming = undefined;
    });
    // Another one was opened meanwhile.
    if (stores.global.nid !== nid && !isSignedOut()) await claimOpened();
  }

  /** The first of the payments that the person has to know of, unless it was shown before. */
  async function findReceipt(isAsked: boolean) {
    const answer = await fetch(fetchRecentMoneyReceiptsQuery, { isVGS: true });
    const receipts = dataOf(answer)?.fetchRecentMoneyReceipts;
    if (!receipts) {
      // Whoever hasn't asked misses nothing: it is looked for again.
      if (isAsked) fail(problemIn(answer) ?? services.t.do('error.fallback.technical'));
      return undefined;
    }
    const [first] = receipts;
    return first && (isAsked || !wasOffered(first)) ? first : undefined;
  }

  function approvalAsked(transferActivityId: string) {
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
      if (id) approvalAsked(id);
    } else if (link.includes('approvalPendingByReceiver')) {
      const receipt = held ?? (await findReceipt(true));
      if (receipt) showReceipt(receipt);
    }
  }

  return { claimOpened, findReceipt, showReceipt, followLink, wasOffered };
}
