import { MINUTE } from '../../constants/calendar';
import type { TransactionDetail } from '../../operations/paymentAnswers';
import { counted } from '../../utils/texts';

const PATIENCE_MINUTES = 30;
const MOST_REQUESTS = 3;

export const isOwnPayment = ({ fundType }: TransactionDetail): boolean => fundType === 'Kivo-send';
export const isInWallet = ({ source }: TransactionDetail): boolean => source?.toLowerCase() === 'kivo';

const ENDED = ['cancelled', 'processed'];

/** Nobody has the money yet: it returns by itself if that stays so. */
export const isWaiting = ({ snrData, txnStatus = '' }: TransactionDetail): boolean =>
  !!snrData && !ENDED.includes(txnStatus);

export type PaymentAction = 'request' | 'cancel' | 'showQR' | 'resendLink';

/** What can still be done about a payment, in the order of its buttons. */
export function actionsFor(transaction: TransactionDetail): PaymentAction[] {
  const { txnStatus = '', txnStatusLog, blockNewRequest, receiverMode } = transaction;
  const isAsked = txnStatusLog === 'Approval Pending';
  const isOpen = isOwnPayment(transaction) && !ENDED.includes(txnStatus);
  if (!isOpen && !isAsked && !blockNewRequest) return [];
  if (!blockNewRequest && isAsked) return ['request'];
  const cancel: PaymentAction[] = txnStatusLog === 'success' ? [] : ['cancel'];
  if (receiverMode === 'QR_CODE') return [...cancel, 'showQR'];
  if (receiverMode === 'PAYMENT_LINK') return [...cancel, 'resendLink'];
  return receiverMode === 'CONTACT' ? cancel : [];
}

/** Why the sender can't be asked again now, if that is so. */
export function reasonToWait({ lastRequestedAt, progress = [] }: TransactionDetail, now: number) {
  if (!lastRequestedAt) return undefined;
  if (progress.filter(({ log }) => log === 'Requested for approval').length >= MOST_REQUESTS)
    return 'Maximum limit exceeded';
  const left = PATIENCE_MINUTES - (now - Date.parse(lastRequestedAt)) / MINUTE;
  return left > 0 ? `Please try again after ${counted(Math.ceil(left), 'minute')}` : undefined;
}
