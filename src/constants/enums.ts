/** Enums that the whole app shares. Each name is both an object with the values and the type of a value. */

/** The user's status with the service. Numbers are also mapped back to their names. */
export const LoanStatus = {
  BLOCKED: 0,
  WAITLISTED: 1,
  QUALIFIED_UNSUBSCRIBED: 2,
  QUALIFIED_SUBSCRIBED: 3,
  SIGN_UP: 5,
  KBA_NOT_ANSWERED: 6,
  KIVO_WAITLISTED: 9,
  0: 'BLOCKED',
  1: 'WAITLISTED',
  2: 'QUALIFIED_UNSUBSCRIBED',
  3: 'QUALIFIED_SUBSCRIBED',
  5: 'SIGN_UP',
  6: 'KBA_NOT_ANSWERED',
  9: 'KIVO_WAITLISTED',
} as const;
export type LoanStatus = Extract<(typeof LoanStatus)[keyof typeof LoanStatus], number>;

/** The current flow of several screens. Screens that belong to several flows use it to choose the next screen. */
export const ProcessFlow = {
  NEW_BANK_ACCOUNT: 'new_bank_account',
  NEW_BANK_ACCOUNT_HOME: 'NEW_BANK_ACCOUNT_HOME',
  NEW_BANK_ACCOUNT_ONBOARDING: 'NEW_BANK_ACCOUNT_ONBOARDING',
  NEW_BANK_ACCOUNT_ONBOARDING_WAITLIST: 'NEW_BANK_ACCOUNT_ONBOARDING_WAITLIST',
  DIRECT_SUBSCRIBE: 'direct_subscribe',
  FREE_TRIAL: 'free_trial',
  BRELLA: 'brella',
  BRELLA_WITH_ULS_3: 'BRELLA_WITH_ULS_3',
  WALLET: 'wallet',
  NEW_PFM: 'new_pfm',
  PFM_FEED: 'pfm_feed',
  ADD_MONEY: 'add_money',
  SEND_MONEY: 'send_money',
  WITHDRAW_MONEY: 'WITHDRAW_MONEY',
  NEW_DEBIT_CARD: 'NEW_DEBIT_CARD',
  REPLACE_DEBIT_CARD: 'REPLACE_DEBIT_CARD',
  UNLINK_BANK_ACCOUNT: 'UNLINK_BANK_ACCOUNT',
  VARN_TO_KIVO: 'VARN_TO_KIVO',
  WITHDRAW_BANK_ACCOUNT_NON_BRELLA: 'WITHDRAW_BANK_ACCOUNT_NON_BRELLA',
  WITHDRAW_DEBIT_CARD_NON_BRELLA: 'WITHDRAW_DEBIT_CARD_NON_BRELLA',
  UNREGISTERED_FLOW: 'Unregistered User Flow_PF',
  DOB_MATCH: 'DOB Match',
  DOB_MMATCH: 'DOB MMatch',
  NOT_SUBSCRIBED_USER: 'NOT_SUBSCRIBED_USER',
  SUBSCRIBED_USER: 'SUBSCRIBED_USER',
  UPGRADE_TO_BRELLA_FROM_BRELLA_WAITLIST: 'UPGRADE_TO_BRELLA_FROM_BRELLA_WAITLIST',
} as const;
export type ProcessFlow = (typeof ProcessFlow)[keyof typeof ProcessFlow];

const { NEW_BANK_ACCOUNT_ONBOARDING_WAITLIST, UPGRADE_TO_BRELLA_FROM_BRELLA_WAITLIST, ...reported } =
  ProcessFlow;

/** The flows that are reported to product analytics. */
export const MixpanelFlow = reported;
export type MixpanelFlow = (typeof MixpanelFlow)[keyof typeof MixpanelFlow];

/** Why a screen that several flows share was opened, such as the one for a one-time code. */
export const NavigationFlow = {
  ONBOARDING: 'onboarding',
  VERIFY_IDENTITY: 'verify_identity',
  LOGIN: 'login',
  SETTING: 'setting',
} as const;
export type NavigationFlow = (typeof NavigationFlow)[keyof typeof NavigationFlow];

export const OtpType = {
  EMAIL: 'email',
  PHONE: 'phone',
} as const;
export type OtpType = (typeof OtpType)[keyof typeof OtpType];

export const OtpStatus = {
  VERIFIED: 'verified',
} as const;
export type OtpStatus = (typeof OtpStatus)[keyof typeof OtpStatus];

/** The verification status of a debit card. */
export const CardStatus = {
  VERIFIED: 'verified',
  PENDING: 'pending',
  FAILED: 'failed',
} as const;
export type CardStatus = (typeof CardStatus)[keyof typeof CardStatus];

/** The backend's error codes for refused withdrawals. */
export const WithDrawError = {
  DAILY_LIMIT: 'DAILY_WITHDRAW_LIMIT_EXCEEDED',
  WEEKLY_LIMIT: 'WEEKLY_WITHDRAW_LIMIT_EXCEEDED',
  PENDING_ACH: 'PENDING_ACH',
  DISPUTE_RAISED: 'DISPUTE_RAISED',
} as const;
export type WithDrawError = (typeof WithDrawError)[keyof typeof WithDrawError];

export const PaymentMethod = {
  GIFT_CARD: 'gift_card',
  DEBIT_CARD: 'debit_card',
  BANK_TRANSFER: 'bank_transfer',
} as const;
export type PaymentMethod = (typeof PaymentMethod)[keyof typeof PaymentMethod];

/** Monthly fees in dollars. */
export const SubscriptionPlanFees = {
  BASIC: 'Free',
  PLUS: '2.47',
  PRO: '9.97',
} as const;
export type SubscriptionPlanFees = (typeof SubscriptionPlanFees)[keyof typeof SubscriptionPlanFees];

export const CommunicationChannel = {
  EMAIL: 'email',
  SMS: 'sms',
} as const;
export type CommunicationChannel = (typeof CommunicationChannel)[keyof typeof CommunicationChannel];

export const TransactionType = {
  DEBIT: 'debit',
  CREDIT: 'credit',
} as const;
export type TransactionType = (typeof TransactionType)[keyof typeof TransactionType];

export const TransactionStatus = {
  PROCESSED: 'processed',
  OVERDUE: 'Overdue',
} as const;
export type TransactionStatus = (typeof TransactionStatus)[keyof typeof TransactionStatus];

/** The backend's names for the service's own transactions. */
export const TransactionLog = {
  SUBSCRIPTION: 'Varn - Subscription',
  VARN: 'Varn - Payment',
} as const;
export type TransactionLog = (typeof TransactionLog)[keyof typeof TransactionLog];

export const TransactionName = {
  VARN: 'Varn',
} as const;
export type TransactionName = (typeof TransactionName)[keyof typeof TransactionName];

export const SubscriptionType = {
  PRO: 'pro',
  PLUS: 'plus',
  BASIC: 'basic',
} as const;
export type SubscriptionType = (typeof SubscriptionType)[keyof typeof SubscriptionType];

export const CATEGORY_TYPE = {
  CLICKED: 'clicked',
  OPENED: 'opened',
  RETURNED: 'returned',
  SUBMITTED: 'submitted',
  ENTERED: 'entered',
  SEARCHED: 'searched',
  EXPANDED: 'expanded',
  COLLAPSED: 'collapsed',
  SELECTED: 'selected',
  VIEWED: 'viewed',
  SWIPED: 'swiped',
  ERROR: 'error',
  DEBUG: 'debug',
  REVEALED: 'revealed',
} as const;
export type CATEGORY_TYPE = (typeof CATEGORY_TYPE)[keyof typeof CATEGORY_TYPE];

/** Screen heights in points at which layouts change: up to `SE` a screen is small, above `PIXEL_XL` it is tall. */
export const DeviceHeightMapper = { SE: 667, PIXEL_XL: 768, 667: 'SE', 768: 'PIXEL_XL' } as const;
