import type { CardStatus } from '../constants/enums';
import type { DebitCard } from './bankResponses';

/** Responses about the wallet, withdrawals and dues. Amounts are in dollars. */

export interface Withdrawal {
  amount?: number;
  /** The page on which a bought gift card is redeemed. */
  rewardLink?: string;
}

/** How a payment was divided between dues and the wallet. */
export interface AmountBreakdown {
  totalDuesPaid?: number;
  addedToWallet?: number;
  varnDueAmount?: number;
}

export interface PaymentBreakdown {
  amountBreakdown?: AmountBreakdown;
}

/** A card payment that can be refunded to its card. */
export interface RefundablePayment {
  paymentIntentId: string;
  amount: number;
  createdAt?: string;
  /** "disputed" or another reason against a refund. */
  status?: string;
}

export interface DueItem {
  name?: string;
  waived?: boolean;
  description?: string;
  amount?: number;
  dueDate?: string;
}

export interface DuesCategory {
  categoryName?: string;
  amount?: number;
  data?: DueItem[];
}

interface PayoutAccount {
  _id: string;
  accountName?: string;
  mask?: string;
  imageId?: string;
  balances?: { available?: number };
  withdrawalLimit?: number;
}

interface PayoutCard extends DebitCard {
  withdrawalLimit?: number;
  bankAccount?: { _id: string; institutionId?: string; balances?: { available?: number } };
}

export interface WithdrawalOption {
  type: 'ACH' | 'Instant' | 'giftCard' | 'Refund';
  slug?: string;
  title?: string;
  iconUri?: string;
  cost?: string;
  eta?: string;
  choice?: string;
  withdrawalLimit?: number;
  banksAccounts?: PayoutAccount[];
  verifiedCards?: PayoutCard[];
  /** The card that gets the refund. */
  fingerprint?: string;
  brand?: string;
}

export interface BannerCard {
  _id: string;
  title?: string;
  description?: string;
  linkText?: string;
  deepLink?: string;
  imageId?: string;
  primaryColor?: string;
  primaryCardBackground?: string;
  secondaryCardBackground?: string;
  titleColor?: string;
  descriptionColor?: string;
  buttonColor?: string;
  buttonTextColor?: string;
}

export interface FundsSummary {
  walletBalance?: number;
  brellaBalance?: number;
  brellaEnabled?: boolean;
  withdrawalLimit?: number;
  availableFunds?: number;
  accountBalances?: number;
  flexVarnUsage?: { availableFunds?: number };
  /** `totalVarnsCount` is how often the user has taken a cash advance. */
  flexVarnSummary?: { totalVarnsCount?: number };
  varnTransactions?: { _id: string; name?: string; amount?: number; date?: string }[];

  flaggedForReview?: boolean;
  flaggedForReviewAmount?: number;
  pendingACHtransfers?: boolean;
  disputeRaised?: boolean;

  isPrimaryBankSupported?: boolean;
  unsupportedBankMessage?: { withdraw?: string; linkedAccount?: string };
  cardStatus?: CardStatus;
  cardFailureCount?: number;
  totalDebitCardsLinked?: number;

  withdrawalOptions?: WithdrawalOption[];
  refundableSinglePayment?: {
    paymentIntentId: string;
    fingerprint: string;
    amount: number;
    brand?: string;
    last4?: string;
  } | null;
  giftCardEnabled?: boolean;
  giftCards?: unknown[];

  duesData?: { amount?: number; data?: DuesCategory[] };
  userDues?: {
    subscriptionDueAmount?: number;
    lateFeeAmount?: number;
    overDueAmount?: number;
    upcomingDueAmount?: number;
    subscriptionPayments?: DueItem[];
    lateFeePayments?: DueItem[];
    pendingPayments?: DueItem[];
    upcomingPayments?: DueItem[];
  };
  isLateFeeWaiverAllowed?: boolean;

  swipecards?: BannerCard[];
  cashboostDetails?: {
    isCashboostAvailable?: boolean;
    isNewToCashboost?: boolean;
    cashboostAmount?: number;
    subText?: string;
    isPowerPlayOn?: boolean;
    powerPlayExpireAt?: string;
    powerPlayOfferAmount?: number;
  };
  cashBackEarned?: number;
  halloweenCampaignEndTime?: string;
}
