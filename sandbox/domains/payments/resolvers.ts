import { type Context, type Input, open } from '../../context';
import { amountText } from '../../money/ledger';
import type { Open } from '../../money/open';
import { deliver, giveBack, type Payment, paymentsIn, receiptsFor, tellReceiver } from '../../money/payments';
import { Refusal } from '../../refusal';
import { notify } from '../inbox/inbox';
import { codeOf, linkOf, sending } from './sending';
import { activityOf, receiptOf, transferOf } from './views';

const MINUTE = 60_000;
const REQUEST_INTERVAL_MINUTES = 30;
const MAX_REQUESTS = 3;

const TAGS = [
  ...['Food & Drink', 'Entertainment', 'Utilities', 'Shopping', 'Childcare', 'Medical', 'Transport'],
  ...['Education', 'Personal care', 'Home Improvement', 'Loans & Mortagages', 'Govt. & Non - Profit'],
  'Transfers',
];

/** Payments between other users are reported as missing, so that nobody learns that they exist. */
const missing = () => new Refusal('There is no such payment.');

const endedMessages: Record<Payment['state'], string> = {
  waiting: '',
  arrived: 'This payment was received already.',
  cancelled: 'This payment was cancelled already.',
  declined: 'This payment was declined already.',
  expired: 'This payment was not claimed in time.',
};

function requireWaiting(payment: Payment): Payment {
  if (payment.state !== 'waiting') throw new Refusal(endedMessages[payment.state]);
  return payment;
}

const byId = ({ ledger }: Open, id: string | undefined) => paymentsIn(ledger).find((one) => one.id === id);

function sentBy(state: Open, id: string | undefined): Payment {
  const payment = byId(state, id);
  if (payment?.sender !== state.person) throw missing();
  return payment;
}

/** The payment that this user was asked to approve. */
function requestedOf({ ledger, person }: Open, activityId: string | undefined): Payment {
  const payment = paymentsIn(ledger).find(({ requests }) => requests.some(({ id }) => id === activityId));
  if (payment?.sender !== person) throw missing();
  return payment;
}

/** A payment that this user may receive: one sent to them, or one that anybody with its link or code can claim. */
function claimedBy(state: Open, id: string | undefined): Payment {
  const payment = byId(state, id);
  if (payment?.sender === state.person) throw new Refusal('You can not pay yourself.');
  const isOpen = payment && !payment.receiver && payment.receiverMode !== 'CONTACT';
  if (!payment || !(isOpen || payment.receiver === state.person)) throw missing();
  return payment;
}

type ById = Input<{ internalTransferId: string; transferId: string; transferActivityId: string }>;

const receiving = {
  receiveMoneyViaEmailSMS({ input }: ById, context: Context) {
    const state = open(context);
    const payment = byId(state, input?.transferId);
    if (payment && payment.state !== 'waiting') return { transferId: payment.id, expired: true };
    const claimed = claimedBy(state, input?.transferId);
    return { ...receiptOf(claimed), inProgress: claimed.requests.length > 0 };
  },
  receiveMoney({ input }: ById, context: Context) {
    const state = open(context);
    const payment = requireWaiting(claimedBy(state, input?.internalTransferId));
    if (!payment.isPreApproved) throw new Refusal('The sender has to approve this payment first.');
    deliver(state.ledger, payment, state.person, state.now);
    return { success: true };
  },
  /** The app shows only the first payment. One that arrived automatically isn't shown again. */
  fetchRecentMoneyReceipts(_: unknown, context: Context) {
    const receipts = receiptsFor(open(context));
    if (receipts[0]) receipts[0].isNews = false;
    return receipts.map(receiptOf);
  },
  requestSendMoneyApproval({ input }: ById, context: Context) {
    const state = open(context);
    const { now } = state;
    const payment = requireWaiting(claimedBy(state, input?.internalTransferId));
    if (payment.isPreApproved) throw new Refusal('This payment is approved already.');
    const { requests } = payment;
    const minutesLeft = Math.ceil(REQUEST_INTERVAL_MINUTES - (now - (requests.at(-1)?.at ?? 0)) / MINUTE);
    if (requests.length >= MAX_REQUESTS) throw new Refusal('Maximum limit exceeded');
    if (minutesLeft > 0)
      throw new Refusal(`Please try again after ${minutesLeft} minute${minutesLeft > 1 ? 's' : ''}`);
    const id = `request-${payment.id}-${requests.length + 1}`;
    requests.push({ id, at: now });
    payment.receiver = state.person;
    notify(payment.sender, now, {
      title: 'Approve your payment',
      body: `${state.detail.firstName} asks you to approve or decline the ${amountText(payment.cents)} that you sent.`,
      url: `kivo://home/moneyApprovalRequest/${id}`,
    });
    return { _id: id };
  },
};

const approving = {
  getTransferActivityData: ({ input }: ById, context: Context) =>
    activityOf(requestedOf(open(context), input?.transferActivityId)),
  approveSendMoney({ input }: ById, context: Context) {
    const state = open(context);
    const payment = requireWaiting(requestedOf(state, input?.transferActivityId));
    deliver(state.ledger, payment, payment.receiver!, state.now);
    tellReceiver(payment);
    return { success: true };
  },
  sendMoneyDecline({ input }: ById, context: Context) {
    const state = open(context);
    giveBack(
      state.ledger,
      requireWaiting(requestedOf(state, input?.transferActivityId)),
      'declined',
      state.now,
    );
    return { success: true };
  },
};

export const payments = {
  ...sending,
  ...receiving,
  ...approving,

  cancelSendMoney({ input }: ById, context: Context) {
    const state = open(context);
    giveBack(state.ledger, requireWaiting(sentBy(state, input?.internalTransferId)), 'cancelled', state.now);
    return { success: true };
  },
  updateSendMoney(
    { input }: Input<{ transferId: string; purposeCategory: string; note: string }>,
    context: Context,
  ) {
    const payment = sentBy(open(context), input?.transferId);
    const { purposeCategory = payment.purpose, note = payment.note } = input ?? {};
    if (!TAGS.includes(purposeCategory)) throw new Refusal('There is no such tag.');
    Object.assign(payment, { purpose: purposeCategory, note });
    return { success: true };
  },
  async getReceiveMoneyQRCode({ input }: ById, context: Context) {
    return { qrcode: await codeOf(requireWaiting(sentBy(open(context), input?.internalTransferId))) };
  },
  getReceiveMoneyPaymentLink: ({ input }: ById, context: Context) =>
    `Hey, sending you a secure Kivo - ${linkOf(requireWaiting(sentBy(open(context), input?.internalTransferId)))}`,
  getInternalTransferById({ id }: { id: string }, context: Context) {
    const state = open(context);
    const payment = byId(state, id);
    if (!payment || ![payment.sender, payment.receiver].includes(state.person)) throw missing();
    return transferOf(payment, state.person);
  },
};
