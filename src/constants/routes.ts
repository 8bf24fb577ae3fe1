/**
 * Every screen by its name, in the stacks that can open it. A stack opens on its first screen when its caller
 * names none.
 */
export const stacks = {
  /** Within reach signed in and signed out. */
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
  /** Signed out. */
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
  /** Signed in. */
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

/** Pages that rise over whatever is open. */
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

/** All there is while a signed-in person has no lock yet. */
export const lockScreens = ['BiometricRegister', 'EnhanceSecurity', 'EnterPIN', 'HelpAndSupport'] as const;

/** Further pages of `PostAuth` in development and test builds. */
export const testPages = ['MovingMoney', 'PartnerPages'] as const;

export type StackName = keyof typeof stacks;
export type ScreenOf<S extends StackName> = (typeof stacks)[S][number];
export type ScreenName = ScreenOf<StackName> | (typeof modals.signedIn)[number] | (typeof testPages)[number];

/** Screens that open without a stack. */
type RootScreen = 'App' | (typeof modals.signedIn)[number] | (typeof lockScreens)[number];

/**
 * The parameters of each screen; a screen that isn't listed takes none. Each screen's file adds its own with
 * `declare module`, because their types come from folders that this one can't import from.
 */
export interface ScreenParams {
  App: { screen: 'HomeNavigator' | 'FeedNavigator' | 'ExploreNavigator' };
}

/** Any parameter can be left out. */
export type ParamsOf<N extends string> = N extends keyof ScreenParams ? Partial<ScreenParams[N]> : undefined;

/** A screen of a stack, with its parameters or without any. */
export type PageIn<S extends StackName> =
  | { screen: ScreenOf<S>; params?: undefined }
  | { [N in ScreenOf<S>]: { screen: N; params?: ParamsOf<N> } }[ScreenOf<S>];

/** Where a flow leads on: a screen by its stack. */
export type NextPage = { [S in StackName]: { path: S } & PageIn<S> }[StackName];

/** All that `nav` opens: a stack with one of its screens, or a screen without a stack with its parameters. */
export type Destinations = { [S in StackName]: PageIn<S> } & { [N in RootScreen]: ParamsOf<N> };
