/** All screens, by the stacks that can open them. A stack without a given screen opens its first one. */
export const stacks = {
  /** Available whether the user is signed in or not. */
  Loose: [
    'Username',
    'PhoneNumber',
    'Email',
    'Referral',
    'Feedbacks',
    'PushNotification',
    'BiometricRegister',
    'EnhanceSecurity',
    'EnterPIN',
    'ForgotPIN',
    'InsuranceOnboard',
    'TripInfo',
    'InsuranceQuotes',
    'InsuranceMyQuote',
    'RestoreAccount',
    'VerifyOTP',
    'VerifyIdentity',
    'VerifyAddress',
    'Subscription',
    'FreeTrial',
    'GetStartedFeeds',
    'HelpAndSupport',
    'PfmUpcomingBills',
    'ManageIncome',
    'ManageSpends',
    'MyGiftCardDetail',
    'DateOfBirth',
    'VarnToKivo',
    'KycSuccess',
    'LinkBankAccount',
  ],
  /** Only for users who aren't signed in. */
  PreAuth: [
    'Auth',
    'DateOfBirth',
    'SignIn',
    'VerifyIdentity',
    'VerifyAddress',
    'PushNotification',
    'DebitCard',
    'DebitCardLinking',
    'Terms',
    'WaitListDateOfBirth',
    'WaitListFullName',
    'WaitListEmail',
    'WaitListVerifyCheckingAccount',
    'WaitListFirstStepKivo',
  ],
  /** Only for signed-in users. */
  PostAuth: [
    'Account',
    'AccountBlocked',
    'SuccessScreen',
    'KycSuccess',
    'VarnToKivo',
    'Waitlist',
    'BankAccountsAndCards',
    'CantFindTransactions',
    'CardStatusFailed',
    'CardStatusPending',
    'DebitCard',
    'DebitCardLinking',
    'LinkBankAccount',
    'SendBankStatement',
    'UnlinkAccount',
    'ChooseRefunds',
    'Explore',
    'Home',
    'OtherPayment',
    'Transactions',
    'AllowAccess',
    'BrellaCarousel',
    'CheatSheet',
    'CheatSheetBrellaUnavailable',
    'CheatSheetCarousel',
    'DisbursalDestination',
    'DisbursalNoDueDate',
    'DisbursalOptions',
    'DisbursalSuccess',
    'DuesDetail',
    'GetCash',
    'PuttingTogether',
    'Qualification',
    'QualificationLanding',
    'ReviewStatement',
    'WaiveLateFees',
    'WithdrawAmount',
    'AddNote',
    'EnterAmountNote',
    'EnterAmountSendMoney',
    'NewContactName',
    'PaymentQR',
    'Reasons',
    'SendMoneyOverview',
    'SendTo',
    'ChoosePlan',
    'IDPUpgradePlan',
    'Subscription',
    'Terms',
    'BudgetCarousel',
    'BudgetSettings',
    'CategoryDetails',
    'NotificationsAlert',
    'PFMCarousel',
    'PfmHome',
    'PFMOnboarding',
    'UpcomingTransaction',
    'Feed',
    'LinkBankAccountCarousel',
    'SecondaryCard',
    'AllIDPAlerts',
    'CreditAge',
    'CreditAlerts',
    'CreditInquiries',
    'CreditProgress',
    'CreditUsage',
    'DebtAnalysis',
    'DeregatoryRemarks',
    'IDInsurance',
    'IDPCreditAndDebitCards',
    'MonitorCashCarousel',
    'MonitorCredit',
    'MonitoredAccounts',
    'OnTimePayments',
    'ProtectDataCarousel',
    'ProtectDataSettings',
    'ProtectDetail',
    'ProtectDetailData',
    'ScoreFactors',
    'SecureAdditionalData',
    'SettingItUp',
    'SimulateScore',
    'TotalAccounts',
    'UserProtectedData',
    'CarInsurance',
    'InsuranceOffersModal',
    'InsuranceProvider',
    'KivoDrive',
    'KivoDriveNotAvailable',
    'KivoDriveScoreFactors',
    'KivoDriveStart',
    'ReviewZipCode',
    'TermsOfServicesKivoDrive',
    'ZendriveCarousel',
    'BuyGiftCard',
    'CashBackCarousel',
    'CashBoostCarousel',
    'CashBoostHome',
    'ChooseGiftCard',
    'Halloween',
    'HalloweenHorray',
    'HalloweenRedeem',
    'KivoPowerPlay',
    'MyGiftCardDetail',
    'MyGiftCardDetailWeb',
    'ReviewAndWin',
    'ColumnTax',
    'SpreadTheLove',
    'StripeCheckout',
    'TaxAddress',
    'TaxCarousel',
    'TaxCompare',
    'TaxCongratulations',
    'TaxConsent',
    'TaxDocuments',
    'TaxGetStarted',
    'TaxHooray',
    'TaxLanding',
    'TaxResources',
    'TaxReturn',
    'TaxSuccessStories',
    'TaxSupportTip',
    'WhyFileTax',
    'AccountReviewBlocker',
    'CameraPreview',
    'Notification',
    'SecuritySettings',
    'Settings',
  ],
} as const;

/** Screens that open over the current one from any stack. */
export const modals = {
  signedIn: [
    'ManageCategoryBudget',
    'NewIncomeCategory',
    'TransactionAction',
    'Report',
    'SetReminder',
    'CategoryOverspend',
    'ShowInFeedsModal',
    'TransactionDetails',
    'TransactionDetailsSendMoney',
    'TransactionEdit',
    'AddSecureAdditionalData',
    'PrimaryCardSheet',
    'OtaUpdatePopup',
  ],
  splash: ['Report', 'SetReminder'],
} as const;

/** The only screens for signed-in users who have no lock yet. */
export const lockScreens = ['BiometricRegister', 'EnhanceSecurity', 'EnterPIN', 'HelpAndSupport'] as const;

/** Additional screens of `PostAuth` in development and test builds. */
export const testPages = ['MovingMoney', 'PartnerPages'] as const;

export type StackName = keyof typeof stacks;
export type ScreenOf<S extends StackName> = (typeof stacks)[S][number];
export type ScreenName = ScreenOf<StackName> | (typeof modals.signedIn)[number] | (typeof testPages)[number];

type RootScreen = 'App' | (typeof modals.signedIn)[number] | (typeof lockScreens)[number];

/**
 * The parameters of each screen. Screens that aren't listed have none. Each screen's file adds its own with `declare
 * module`, because their types come from folders that this one can't import from.
 */
export interface ScreenParams {
  App: { screen: 'HomeNavigator' | 'FeedNavigator' | 'ExploreNavigator' };
}

/** All parameters are optional, because a link can open a screen without them. */
export type ParamsOf<N extends string> = N extends keyof ScreenParams ? Partial<ScreenParams[N]> : undefined;

export type PageIn<S extends StackName> =
  | { screen: ScreenOf<S>; params?: undefined }
  | { [N in ScreenOf<S>]: { screen: N; params?: ParamsOf<N> } }[ScreenOf<S>];

/** The next screen of a flow, with its stack. */
export type NextPage = { [S in StackName]: { path: S } & PageIn<S> }[StackName];

/** Everything that `nav` can open: a stack with one of its screens, or a screen without a stack. */
export type Destinations = { [S in StackName]: PageIn<S> } & { [N in RootScreen]: ParamsOf<N> };
