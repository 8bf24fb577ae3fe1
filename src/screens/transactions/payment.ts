import { MINUTE } from '../../constants/calendar';
import type { TransactionDetail } from '../../operations/paymentResponses';
import { counted } from '../../utils/texts';

const PATIENCE_MINUTES = 30;
const MOST_REQUESTS = 3;

export const isSentByUser = ({ fundType }: TransactionDetail): boolean => fundType === 'Kivo-send';
export const isInWallet = ({ source }: TransactionDetail): boolean => source?.toLowerCase() === 'kivo';

const ENDED = ['cancelled', 'processed'];

/** The recipient hasn't claimed the money yet. If they don't, it is refunded automatically. */
export const isWaiting = ({ snrData, txnStatus = '' }: TransactionDetail): boolean =>
  !!snrData && !ENDED.includes(txnStatus);

export type PaymentAction = 'request' | 'cancel' | 'showQR' | 'resendLink';

/** The buttons of a payment, in their order. */
export function actionsFor(transaction: TransactionDetail): PaymentAction[] {
  const { txnStatus = '', txnStatusLog, blockNewRequest, receiverMode } = transaction;
  const isRequested = txnStatusLog === 'Approval Pending';
  const isOpen = isSentByUser(transaction) && !ENDED.includes(txnStatus);
  if (!isOpen && !isRequested && !blockNewRequest) return [];
  if (!blockNewRequest && isRequested) return ['request'];
  const cancel: PaymentAction[] = txnStatusLog === 'success' ? [] : ['cancel'];
  if (receiverMode === 'QR_CODE') return [...cancel, 'showQR'];
  if (receiverMode === 'PAYMENT_LINK') return [...cancel, 'resendLink'];
  return receiverMode === 'CONTACT' ? cancel : [];
}

/** Why the user can't ask the sender again yet. `undefined` if they can. */
export function reasonToWait({ lastRequestedAt, progress = [] }: TransactionDetail, now: number) {
  if (!lastRequestedAt) return undefined;
  if (progress.filter(({ log }) => log === 'Requested for approval').length >= MOST_REQUESTS)
    return 'Maximum limit exceeded';
  // `lastRequestedAt` is the backend's time. If the phone's clock is far off, the backend decides.
  const minutesLeft = PATIENCE_MINUTES - Math.abs(now - Date.parse(lastRequestedAt)) / MINUTE;
  return minutesLeft > 0 ? `Please try again after ${counted(Math.ceil(minutesLeft), 'minute')}` : undefined;
}
