import type { LogoIds } from '../utils/logos';

/** Answers about payments between people, and about single transactions. All amounts are dollars. */

/** How a payment reaches the other person. */
export type ReceiverMode = 'CONTACT' | 'PAYMENT_LINK' | 'QR_CODE';

export interface PersonInPayment {
  firstName?: string | null;
  lastName?: string | null;
  varnHandle?: string | null;
  phoneNumber?: string | null;
  /** Of somebody who has no tag. */
  accountName?: string | null;
  profileData?: { defaultProfileImageId?: string | null } | null;
}

export interface PaymentSides {
  senderInfo?: PersonInPayment;
  receiverInfo?: PersonInPayment;
}

export interface SentMoney {
  /** "send_processed" and "send_initiated": it was accepted. */
  status?: string;
  kivoSendTransactionId?: string;
  paymentLink?: string;
  /** Address of the picture. */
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

/** A payment as the one sees it who is to get it. */
export interface MoneyReceipt {
  transferId: string;
  amount: number;
  note?: string;
  purposeCategory?: string;
  isPreApproved?: boolean;
  receiverMode?: ReceiverMode;
  senderUser?: PersonInPayment;
  /** Of an opened payment link: nobody can have the money any more. */
  expired?: boolean;
  /** The same: it is being handled already. */
  inProgress?: boolean;
}

/** The wish to get a payment, as the sender sees it. */
export interface TransferActivity {
  receiverInfo?: PersonInPayment;
  senderInfo?: PersonInPayment;
  amount?: number;
  purposeCategory?: string;
  note?: string;
}

export interface PaymentCode {
  /** Address of the picture. */
  qrcode?: string;
}

export interface ApprovalRequest {
  _id?: string;
}

/** A payment as the older page shows it. */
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
  amount: number;
  date?: string;
  createdAt?: string;
  statusLog?: string;
  note?: string;
  categoryLogId?: string;
  categoryName?: string;
  bankLogoId?: string;
  txnAccountName?: string;
  transferId?: string;
  progress?: { _id: string; log: string; success: boolean; date?: string }[];
}

export interface TransactionDetail extends LogoIds {
  _id: string;
  name?: string;
  amount: number;
  date: string;
  /** "kivo" in any letter case: it moved in the wallet. */
  source?: string;
  /** "Kivo-send": the person's own payment to somebody. */
  fundType?: string;
  txnStatus?: string;
  txnStatusLog?: string;
  note?: string | null;
  /** The name of a tag; "OTHER" when there is none yet. */
  purposeCategory?: string;
  /** What every action on a payment goes by. */
  internalTransferId?: string;
  receiverMode?: ReceiverMode;
  isPreApproved?: boolean;
  snrData?: PaymentSides | null;
  amountBreakdown?: { walletAmount?: number; brellaAmount?: number; cashboostAmount?: number } | null;
  /** What is still to come has no date. */
  progress?: { log: string; state: string; date?: string }[];
  accountInfo?: { bankLogoId?: string; accountName?: string; description?: string } | null;
  transactionCategory?: string;
  sourceCategories?: string[];
  sourceTransactionId?: string;
  /** When the sender was last asked to approve it. */
  lastRequestedAt?: string;
  /** The sender can't be asked again. */
  blockNewRequest?: boolean;
}
