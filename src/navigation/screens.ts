import type { ScreenName } from '../constants/routes';
import { lazyScreen as screen } from './lazyScreen';

const NotBuilt = screen(() =>
  import('../components/layout/NotBuilt').then(({ NotBuilt }) => ({ default: NotBuilt })),
);

/** Made once, here: a new one would reset its stack. */
const built: Partial<Record<ScreenName, ReturnType<typeof screen>>> = {
  Account: screen(() => import('../screens/account/Account')),
  AddNote: screen(() => import('../screens/send/AddNote')),
  AccountBlocked: screen(() => import('../screens/results/AccountBlocked')),
  Auth: screen(() => import('../screens/signin/Auth')),
  BankAccountsAndCards: screen(() => import('../screens/banks/BankAccountsAndCards')),
  BiometricRegister: screen(() => import('../screens/signin/BiometricRegister')),
  BudgetCarousel: screen(() => import('../screens/budget/BudgetCarousel')),
  CantFindTransactions: screen(() => import('../screens/banks/CantFindTransactions')),
  CardStatusFailed: screen(() => import('../screens/banks/CardStatusFailed')),
  CardStatusPending: screen(() => import('../screens/banks/CardStatusPending')),
  ChooseRefunds: screen(() => import('../screens/payment/ChooseRefunds')),
  DateOfBirth: screen(() => import('../screens/signup/DateOfBirth')),
  DebitCard: screen(() => import('../screens/banks/DebitCard')),
  DebitCardLinking: screen(() => import('../screens/banks/DebitCardLinking')),
  DisbursalDestination: screen(() => import('../screens/cash/DisbursalDestination')),
  DisbursalNoDueDate: screen(() => import('../screens/cash/DisbursalNoDueDate')),
  DisbursalOptions: screen(() => import('../screens/cash/DisbursalOptions')),
  DisbursalSuccess: screen(() => import('../screens/cash/DisbursalSuccess')),
  DuesDetail: screen(() => import('../screens/dues/DuesDetail')),
  Email: screen(() => import('../screens/signup/Email')),
  EnhanceSecurity: screen(() => import('../screens/signin/EnhanceSecurity')),
  EnterAmountNote: screen(() => import('../screens/send/EnterAmountNote')),
  EnterAmountSendMoney: screen(() => import('../screens/send/EnterAmountSendMoney')),
  EnterPIN: screen(() => import('../screens/signin/EnterPIN')),
  Explore: screen(() => import('../screens/explore/Explore')),
  Feedbacks: screen(() => import('../screens/results/Feedbacks')),
  ForgotPIN: screen(() => import('../screens/signin/ForgotPIN')),
  GetCash: screen(() => import('../screens/cash/GetCash')),
  Home: screen(() => import('../screens/home/Home')),
  KycSuccess: screen(() => import('../screens/signin/KycSuccess')),
  LinkBankAccount: screen(() => import('../screens/banks/LinkBankAccount')),
  NewContactName: screen(() => import('../screens/send/NewContactName')),
  OtherPayment: screen(() => import('../screens/payment/OtherPayment')),
  OtaUpdatePopup: screen(() => import('../screens/update/OtaUpdatePopup')),
  PaymentQR: screen(() => import('../screens/transactions/PaymentQR')),
  PFMCarousel: screen(() => import('../screens/budget/PFMCarousel')),
  PfmHome: screen(() => import('../screens/budget/PfmHome')),
  PFMOnboarding: screen(() => import('../screens/budget/PFMOnboarding')),
  PfmUpcomingBills: screen(() => import('../domains/budget/PfmUpcomingBills')),
  PhoneNumber: screen(() => import('../screens/signup/PhoneNumber')),
  PushNotification: screen(() => import('../screens/signup/PushNotification')),
  PuttingTogether: screen(() => import('../screens/advance/PuttingTogether')),
  Reasons: screen(() => import('../screens/send/Reasons')),
  Referral: screen(() => import('../screens/signup/Referral')),
  RestoreAccount: screen(() => import('../screens/signin/RestoreAccount')),
  SendBankStatement: screen(() => import('../screens/banks/SendBankStatement')),
  SendMoneyOverview: screen(() => import('../screens/send/SendMoneyOverview')),
  SendTo: screen(() => import('../screens/send/SendTo')),
  SignIn: screen(() => import('../screens/signin/SignIn')),
  SuccessScreen: screen(() => import('../screens/results/SuccessScreen')),
  UnlinkAccount: screen(() => import('../screens/banks/UnlinkAccount')),
  TransactionDetails: screen(() => import('../screens/transactions/TransactionDetails')),
  TransactionDetailsSendMoney: screen(() => import('../screens/transactions/TransactionDetailsSendMoney')),
  TransactionEdit: screen(() => import('../screens/transactions/TransactionEdit')),
  Transactions: screen(() => import('../screens/transactions/Transactions')),
  Username: screen(() => import('../screens/signup/Username')),
  VarnToKivo: screen(() => import('../screens/signin/VarnToKivo')),
  VerifyAddress: screen(() => import('../screens/signup/VerifyAddress')),
  VerifyIdentity: screen(() => import('../screens/signup/VerifyIdentity')),
  VerifyOTP: screen(() => import('../screens/signin/VerifyOTP')),
  WaitListDateOfBirth: screen(() => import('../screens/signup/WaitListDateOfBirth')),
  WaitListEmail: screen(() => import('../screens/signup/WaitListEmail')),
  WaitListFirstStepKivo: screen(() => import('../screens/signup/WaitListFirstStepKivo')),
  WaitListFullName: screen(() => import('../screens/signup/WaitListFullName')),
  WaitListVerifyCheckingAccount: screen(() => import('../screens/signup/WaitListVerifyCheckingAccount')),
  Waitlist: screen(() => import('../screens/signup/Waitlist')),
  WaiveLateFees: screen(() => import('../screens/dues/WaiveLateFees')),
  WithdrawAmount: screen(() => import('../screens/cash/WithdrawAmount')),
};

// Written out, so that release builds leave the page's code out.
if (__DEV__ || process.env.EXPO_PUBLIC_TEST_BUILD === '1') {
  built.MovingMoney = screen(() => import('../screens/testing/MovingMoney'));
}

/** A screen that doesn't stand yet opens the page that says so. */
export const screenOf = (name: ScreenName) => built[name] ?? NotBuilt;
