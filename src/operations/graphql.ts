import { initGraphQLTada, type ResultOf, type VariablesOf } from 'gql.tada';
import type * as advance from './advanceResponses';
import type * as auth from './authResponses';
import type * as banks from './bankResponses';
import type * as budget from './budgetResponses';
import type * as credit from './creditResponses';
import type * as drive from './driveResponses';
import type * as feed from './feedResponses';
import type * as inbox from './inboxResponses';
import type * as payments from './paymentResponses';
import type * as plans from './planResponses';
import type * as protection from './protectionResponses';
import type * as rewards from './rewardResponses';
import type { introspection } from './schema';
import type * as signup from './signupResponses';
import type * as tax from './taxResponses';
import type * as user from './userResponses';
import type * as wallet from './walletResponses';

export type { ResultOf, VariablesOf };

/**
 * The schema has a scalar for each response that is arbitrary JSON. These are their types, with the fields that the app
 * reads. The schema guarantees none of them, so only those are required without which a record would be useless, such as
 * ids.
 */
interface Scalars {
  GraphQLJSON: unknown;
  ProfileImage: { medium?: string; [size: string]: string | undefined };
  ExploredFlags: Record<string, boolean | undefined>;
  OnboardingMeta: { lastOnboardedStep?: string };
  PfmDetails: { isOnboarded?: boolean };
  Success: user.Success;
  EnvironmentValues: auth.EnvironmentValues;
  SigninCode: auth.SigninCode;
  Signin: auth.Signin;
  OtpSent: auth.OtpSent;
  DeviceLogin: auth.DeviceLogin;
  LoginUser: auth.LoginUser;
  StatusFlags: signup.StatusFlags;
  Existing: signup.Existing;
  OtpCheck: signup.OtpCheck;
  PhoneSaved: signup.PhoneSaved;
  DobSaved: signup.DobSaved;
  EmailSaved: signup.EmailSaved;
  BankLinkToken: banks.LinkToken;
  JSON: unknown;
  DriveStatus: drive.DriverStatus;
  DriveUser: drive.KivodriveUser;
  DriveTrips: { trips?: drive.DriveTrip[] };
  SupportedState: { isSupportedState?: boolean };
  CreatedDriver: { currentDriver?: { id?: string } };
  DeletedTrip: { status?: unknown };
  AdUser: drive.AdUser;
  AdUserDetails: drive.AdUserDetails;
  InsuranceQuotes: drive.InsuranceQuote[];
  CampaignStats: rewards.CampaignStats;
  CampaignPrize: { rewardAmount?: number };
  CreditSummary: credit.CreditSummary;
  CreditAlerts: credit.CreditAlert[];
  Boosts: rewards.BoostOffer[];
  Rewards: rewards.Reward[];
  RewardDetail: rewards.RewardDetail;
  RewardOrders: rewards.RewardOrder[];
  GiftCardLookup: unknown;
  TaxFiling: tax.TaxFiling;
  TaxReturns: tax.TaxReturns;
  TaxCheckout: { url?: string };
  /** Each value is JSON text. */
  ConfigValues: Record<string, string | undefined>;
  SavedTag: user.SavedTag;
  UploadAddress: user.UploadAddress;
  Notifications: inbox.Notification[];
  ProtectionSummary: protection.ProtectionSummary;
  ProtectionAlerts: protection.ProtectionAlert[];
  ProtectionInsurance: protection.ProtectionInsurance;
  AlertSettings: budget.AlertSettings;
  FundsSummary: wallet.FundsSummary;
  DebitCards: banks.DebitCard[];
  AttachedCard: banks.AttachedCard;
  CardCheck: banks.CardCheck;
  PrimaryAccount: banks.PrimaryAccount;
  UserInstitutions: banks.UserInstitution[];
  LinkProgress: banks.LinkProgress;
  Membership: plans.Membership;
  IncomeBills: advance.IncomeBills;
  Qualification: advance.Qualification;
  FeeWaiver: advance.FeeWaiver;
  Withdrawal: wallet.Withdrawal;
  PaymentBreakdown: wallet.PaymentBreakdown;
  RefundablePayments: wallet.RefundablePayment[];
  SentMoney: payments.SentMoney;
  RecentRecipients: payments.RecentRecipient[];
  PaymentCode: payments.PaymentCode;
  MoneyReceipt: payments.MoneyReceipt;
  MoneyReceipts: payments.MoneyReceipt[];
  TransferActivity: payments.TransferActivity;
  ApprovalRequest: payments.ApprovalRequest;
  InternalTransfer: payments.InternalTransfer;
  TransactionDetail: payments.TransactionDetail;
  BudgetProjections: budget.BudgetProjections;
  BudgetHome: budget.BudgetHome;
  BudgetCategories: budget.BudgetCategories;
  PfmCategories: budget.PfmCategory[];
  PrimaryCards: feed.PrimaryCards;
  BudgetInsights: feed.PrimaryCard[];
  CardImpact: feed.CardImpact;
  SecondaryCard: feed.SecondaryCardRecord;
  UpcomingSpends: feed.UpcomingSpends;
  AdPreferences: feed.AdPreferences;
}

export const graphql = initGraphQLTada<{ introspection: introspection; scalars: Scalars }>();
