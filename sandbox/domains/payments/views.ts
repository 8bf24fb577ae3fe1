import { dollars, type Entry, total } from '../../money/ledger';
import type { Detail, Owner } from '../../money/owner';
import { fullName, type Payment } from '../../money/payments';

const iso = (at: number) => new Date(at).toISOString();

const sideOf = ({ detail }: Owner) => ({
  firstName: detail.firstName,
  lastName: detail.lastName,
  varnHandle: detail.varnHandle,
  phoneNumber: detail.phoneNumber,
  accountName: fullName({ detail } as Owner),
  profileData: { defaultProfileImageId: detail.defaultProfileImageId ?? null },
});

/** Until the receiver has an account, only the name and the number from the sender are known. */
function receiverOf({ receiver, receiverMode, name, phone }: Payment) {
  if (receiver) return sideOf(receiver);
  return receiverMode === 'CONTACT' ? { firstName: name, lastName: null, phoneNumber: phone } : {};
}

const ends = {
  arrived: { txnStatus: 'processed', txnStatusLog: 'success' },
  cancelled: { txnStatus: 'cancelled', txnStatusLog: 'Cancelled' },
  declined: { txnStatus: 'cancelled', txnStatusLog: 'Declined' },
  expired: { txnStatus: 'cancelled', txnStatusLog: 'Expired' },
};

export function statusFor({ state, sender }: Payment, person: Owner) {
  if (state !== 'waiting') return { pending: false, ...ends[state] };
  return {
    pending: true,
    txnStatus: 'pending',
    txnStatusLog: sender === person ? 'In Progress' : 'Approval Pending',
  };
}

const lastSteps = {
  arrived: [['Payment received', 'success']],
  cancelled: [
    ['Payment cancelled', 'failed'],
    ['Refunded to the source', 'success'],
  ],
  declined: [
    ['Payment declined', 'failed'],
    ['Refunded to the source', 'success'],
  ],
  expired: [
    ['Not claimed within 72 hours', 'failed'],
    ['Refunded to the source', 'success'],
  ],
} as const;

function progressOf({ at, requests, state, endedAt, isPreApproved }: Payment) {
  const done = (log: string, moment: number) => ({ log, state: 'success', date: iso(moment) });
  const firstSteps = [
    done('Payment sent', at),
    ...requests.map((request) => done('Requested for approval', request.at)),
  ];
  if (state !== 'waiting')
    return [
      ...firstSteps,
      ...lastSteps[state].map(([log, as]) => ({ log, state: as, date: iso(endedAt ?? at) })),
    ];
  const next = isPreApproved
    ? 'Waiting to be claimed'
    : requests.length
      ? 'Approval pending'
      : 'Waiting to be accepted';
  return [...firstSteps, { log: next, state: requests.length ? 'inprogress' : 'current' }];
}

/** Splits an amount into the parts from the wallet, the cash advance and boosts. */
export function partsOf(cents: number, draws: readonly Entry[]) {
  const boosts = total(draws.filter(({ kind }) => kind === 'reward'));
  const drawn = total(draws);
  return {
    walletAmount: dollars(cents - drawn),
    brellaAmount: dollars(drawn - boosts),
    ...(boosts && { cashboostAmount: dollars(boosts) }),
  };
}

/** The fields that payments have in addition to those of all transactions. */
export function detailFor(payment: Payment, person: Owner) {
  const { sender, cents, draws, requests, note, purpose, receiverMode, isPreApproved } = payment;
  const isSender = sender === person;
  const lastRequest = requests.at(-1);
  return {
    source: 'kivo',
    fundType: isSender ? 'Kivo-send' : 'Kivo-receive',
    ...statusFor(payment, person),
    internalTransferId: payment.id,
    receiverMode,
    isPreApproved,
    note,
    purposeCategory: purpose,
    snrData: { senderInfo: sideOf(sender), receiverInfo: receiverOf(payment) },
    amountBreakdown: isSender ? partsOf(cents, draws) : { walletAmount: dollars(cents) },
    progress: progressOf(payment),
    lastRequestedAt: lastRequest && iso(lastRequest.at),
    blockNewRequest: false,
  };
}

/** What the receiver sees of a payment that can be claimed. */
export const receiptOf = (payment: Payment) => ({
  transferId: payment.id,
  amount: dollars(payment.cents),
  note: payment.note,
  purposeCategory: payment.purpose,
  isPreApproved: payment.isPreApproved,
  receiverMode: payment.receiverMode,
  senderUser: sideOf(payment.sender),
});

export const activityOf = (payment: Payment) => ({
  receiverInfo: receiverOf(payment),
  senderInfo: sideOf(payment.sender),
  amount: dollars(payment.cents),
  purposeCategory: payment.purpose,
  note: payment.note,
});

/** The same payment in the format of an older screen. */
export function transferOf(payment: Payment, person: Owner) {
  const { receiver, phone, name, cents, sender, at } = payment;
  const { varnHandle, email, phoneNumber, profileImage, defaultProfileImageId }: Partial<Detail> =
    receiver?.detail ?? {};
  const isSender = sender === person;
  return {
    destinationUser: {
      name: receiver ? fullName(receiver) : name,
      profileImage,
      defaultProfileImageId,
      kivoTag: varnHandle,
      phone: phoneNumber ?? phone,
      email,
    },
    name,
    amount: dollars(isSender ? -cents : cents),
    createdAt: iso(at),
    date: iso(at),
    statusLog: statusFor(payment, person).txnStatusLog,
    note: payment.note,
    categoryLogId: 'transfer.png',
    categoryName: 'Transfer',
    bankLogoId: 'kivo',
    txnAccountName: 'Kivo balance',
    transferId: payment.id,
    // This format has no entries for steps that are still pending.
    progress: progressOf(payment).flatMap((step, index) =>
      'date' in step
        ? { _id: `${payment.id}-${index}`, log: step.log, success: step.state !== 'failed', date: step.date }
        : [],
    ),
  };
}
