import type { LogoIds } from '../utils/logos';

/** Responses about payments between users and about single transactions. Amounts are in dollars. */

/** How the receiver gets a payment. */
export type ReceiverMode = 'CONTACT' | 'PAYMENT_LINK' | 'QR_CODE';

export interface PersonInPayment {
  firstName?: string | null;
  lastName?: string | null;
  varnHandle?: string | null;
  phoneNumber?: string | null;
  /** For people without a tag. */
  accountName?: string | null;
  profileData?: { defaultProfileImageId?: string | null } | null;
}

export interface PaymentSides {
  senderInfo?: PersonInPayment;
  receiverInfo?: PersonInPayment;
}

export interface SentMoney {
  /** "send_processed" and "send_initiated" mean that the payment was accepted. */
  status?: string;
  kivoSendTransactionId?: string;
  paymentLink?: string;
  /** The URL of the picture. */
  qrcode?: string;
  isPreApproved?: boolean;
  amount?: number;
  sticker?: string;
  lock?: boolean;
}

export interface RecentRecipient {
  name?: string | null;
  varnHandle?: string | null;
  email?: string | null;
  phoneNumber?: string | null;
  profileImage?: { medium?: string } | null;
  defaultProfileImageId?: string | null;
}

/** A payment that the user can receive. */
export interface MoneyReceipt {
  transferId: string;
  amount: number;
  note?: string;
  purposeCategory?: string;
  isPreApproved?: boolean;
  receiverMode?: ReceiverMode;
  senderUser?: PersonInPayment;
  /** For payment links: the money can't be claimed any more. */
  expired?: boolean;
  /** For payment links: the payment is being processed. */
  inProgress?: boolean;
}

/** A request to receive a payment, which the sender can approve. */
export interface TransferActivity {
  receiverInfo?: PersonInPayment;
  senderInfo?: PersonInPayment;
  amount?: number;
  purposeCategory?: string;
  note?: string;
}

export interface PaymentCode {
  /** The URL of the picture. */
  qrcode?: string;
}

export interface ApprovalRequest {
  _id?: string;
}

/** A payment in the format of the older details screen. */
export interface InternalTransfer {
  destinationUser?: {
    name?: string | null;
    profileImage?: { medium?: string } | null;
    defaultProfileImageId?: string | null;
    kivoTag?: string | null;
    phone?: string | null;
    email?: string | null;
  };
  name?: string;
  amount?: number;
  date?: string;
  createdAt?: string;
  statusLog?: string;
  note?: string;
  categoryLogId?: string;
  categoryName?: string;
  bankLogoId?: string;
  txnAccountName?: string;
  transferId?: string;
  progress?: { _id: string; log?: string; success?: boolean; date?: string }[];
}

export interface TransactionDetail extends LogoIds {
  _id: string;
  name?: string;
  amount?: number;
  date?: string;
  /** "kivo", in any letter case, if the money moved within the wallet. */
  source?: string;
  /** "Kivo-send" if the user has sent the payment. */
  fundType?: string;
  txnStatus?: string;
  txnStatusLog?: string;
  note?: string | null;
  /** The name of a tag. "OTHER" if the user hasn't chosen one. */
  purposeCategory?: string;
  /** The id for all actions on the payment. */
  internalTransferId?: string;
  receiverMode?: ReceiverMode;
  isPreApproved?: boolean;
  snrData?: PaymentSides | null;
  amountBreakdown?: { walletAmount?: number; brellaAmount?: number; cashboostAmount?: number } | null;
  /** Steps in the future have no date. */
  progress?: { log?: string; state?: string; date?: string }[];
  accountInfo?: { bankLogoId?: string; accountName?: string; description?: string } | null;
  transactionCategory?: string;
  sourceCategories?: string[];
  sourceTransactionId?: string;
  /** When the sender was last asked to approve the payment. */
  lastRequestedAt?: string;
  /** The sender can't be asked again. */
  blockNewRequest?: boolean;
}
