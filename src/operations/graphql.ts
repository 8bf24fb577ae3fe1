import { initGraphQLTada, type ResultOf, type VariablesOf } from 'gql.tada';
import type * as budget from './budgetResponses';
import type * as credit from './creditResponses';
import type * as drive from './driveResponses';
import type * as feed from './feedResponses';
import type * as money from './moneyResponses';
import type * as payments from './paymentResponses';
import type * as responses from './responses';
import type * as rewards from './rewardResponses';
import type { introspection } from './schema';
import type * as tax from './taxResponses';

export type { ResultOf, VariablesOf };

/**
 * The schema has a scalar for each response that is arbitrary JSON. These are their types. The schema guarantees none of
 * the fields, so only those are required without which a record would be useless, such as ids.
 */
interface Scalars {
  GraphQLJSON: unknown;
  ProfileImage: { medium?: string; [size: string]: string | undefined };
  ExploredFlags: Record<string, boolean | undefined>;
  OnboardingMeta: { lastOnboardedStep?: string };
  PfmDetails: { isOnboarded?: boolean };
  Success: responses.Success;
  EnvironmentValues: responses.EnvironmentValues;
  SigninCode: responses.SigninCode;
  Signin: responses.Signin;
  OtpSent: responses.OtpSent;
  DeviceLogin: responses.DeviceLogin;
  LoginUser: responses.LoginUser;
  StatusFlags: responses.StatusFlags;
  Existing: responses.Existing;
  OtpCheck: responses.OtpCheck;
  PhoneSaved: responses.PhoneSaved;
  DobSaved: responses.DobSaved;
  EmailSaved: responses.EmailSaved;
  BankLinkToken: responses.LinkToken;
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
  CampaignStats: responses.CampaignStats;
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
  SavedTag: responses.SavedTag;
  UploadAddress: responses.UploadAddress;
  Notifications: responses.Notification[];
  ProtectionSummary: responses.ProtectionSummary;
  ProtectionAlerts: responses.ProtectionAlert[];
  ProtectionInsurance: responses.ProtectionInsurance;
  AlertSettings: responses.AlertSettings;
  FundsSummary: money.FundsSummary;
  DebitCards: money.DebitCard[];
  AttachedCard: money.AttachedCard;
  CardCheck: money.CardCheck;
  PrimaryAccount: money.PrimaryAccount;
  UserInstitutions: money.UserInstitution[];
  LinkProgress: money.LinkProgress;
  Membership: money.Membership;
  IncomeBills: money.IncomeBills;
  Qualification: money.Qualification;
  FeeWaiver: money.FeeWaiver;
  Withdrawal: money.Withdrawal;
  PaymentBreakdown: money.PaymentBreakdown;
  RefundablePayments: money.RefundablePayment[];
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
