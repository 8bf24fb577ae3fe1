import type { CardStatus } from '../constants/enums';
import type { LogoIds } from '../utils/logos';

/** Responses about money that the schema declares as arbitrary JSON. Amounts are in dollars. */

export interface DebitCard {
  _id: string;
  linkedAccountId?: string;
  paymentMethodId?: string;
  brand?: string;
  lastFour?: string;
  /** Payment services use this name for `lastFour`. */
  last4?: string;
  cardType?: string;
  imageId?: string;
  /** A `CardStatus` or "not verified". */
  accountLinkStatus?: string;
  isExpired?: boolean;
}

export interface AttachedCard {
  success?: boolean;
  paymentMethodId?: string;
  duplicateCardFound?: boolean;
  /** The linked account of a card that the backend already knows. */
  linkedToAccountId?: string;
  error?: string;
}

export interface CardCheck {
  accountLinkStatus?: CardStatus;
}

export interface PrimaryAccount {
  _id: string;
  accountName?: string | null;
  mask?: string | null;
  accountSubType?: string | null;
  institutionId?: string | null;
  imageId?: string | null;
  updatedAt?: string;
  balances?: { available?: number | null } | null;
}

export interface UserInstitution {
  institution?: { id: string; name?: string };
  /** For "invalid" and "inactive" the user has to act. All other values mean that the connection works. */
  status?: string;
  hasChecking?: boolean;
  /** Identifies the connection when the user renews it. */
  accessToken?: string;
  itemId?: string;
}

export interface LinkProgress {
  /** The backend is still processing a new connection. */
  pendingLink?: boolean;
}

export interface Membership {
  subscription?: {
    status?: string;
    subscriptionFees?: string | number;
    startDate?: string;
    nextPaymentDate?: string;
  };
  subscriptionFees?: string | number;
}

export interface DetectedTransaction extends LogoIds {
  _id: string;
  name?: string;
  amount?: number;
  date?: string;
}

export interface IncomeBills {
  income?: DetectedTransaction[];
  bills?: DetectedTransaction[];
}

export interface CheatSheetSection {
  id: string;
  title?: string;
  icon?: string;
  /** HTML, like the next two fields. */
  bodyPart1?: string;
  bodyPartDone?: string;
  bodyPart2?: string;
  link?: string;
}

/** A month as "YYYY-MM", with its income or spending. */
export interface MonthFigure {
  monthYear: string;
  amount?: number;
}

/** A condition for the cash advance, with the user's own figures. */
export interface Goal<T = unknown> {
  showScreen?: boolean;
  done?: boolean;
  data?: T | null;
}

export interface MonthlyIncome {
  monthlyData?: (MonthFigure & { perChange?: number; perChangeShow?: boolean })[];
  cutoffIncome?: number;
  /** How far the weakest month is below the goal, in percent. */
  perDiff?: number;
}

interface Months {
  monthlyData?: MonthFigure[];
}

export interface AccountMonths {
  institution_id?: string;
  institution_name?: string;
  mask?: string;
  monthlyData?: { monthYear: string; accnt_history?: boolean }[];
}

export interface LendingMetrics {
  cheatSheetSections?: CheatSheetSection[];
  monthlyIncome?: Record<string, Goal<MonthlyIncome> | undefined>;
  monthlyAccountHistoryFlag?: Goal<AccountMonths[]>;
  monthlyOverdraftFees?: Goal<Months>;
  monthlyInsufficientFundsFees?: Goal<Months>;
  avoidMultipleLoans?: Goal<
    { loan_product_image?: string; loan_product_name?: string; amount?: number; date?: string }[]
  >;
  reduceExpense?: Goal<
    {
      merchantname?: string;
      secondaryCategory?: string;
      secondaryCategory_image?: string;
      primaryCategory_image?: string;
      amount?: number;
      date?: string;
    }[]
  >;
  reduceBills?: Goal<
    {
      merchantName?: string;
      merchantLogoId?: string;
      amount?: number;
      date?: string;
      percentagechange?: number;
    }[]
  >;
  bankFees?: Partial<
    Record<
      'monthlyInsufficientFundsFees' | 'monthlyOverdraftFees' | 'monthlyOtherBankFees',
      { data?: Months | null }
    >
  >;
}

export interface Qualification {
  userLoanStatus?: number;
  monthly_features_dict?: LendingMetrics | null;
  err_msg?: string | null;
}

export interface FeeWaiver {
  feeWaiverCategories?: string[];
  /** `amount` is a text that starts with "$". */
  lateFees?: { header?: string; amount?: string; subtext?: string }[];
}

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
