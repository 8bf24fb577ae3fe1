import { initGraphQLTada, type ResultOf, type VariablesOf } from 'gql.tada';
import type * as answers from './answers';
import type * as budget from './budgetAnswers';
import type * as money from './moneyAnswers';
import type * as payments from './paymentAnswers';
import type { introspection } from './schema';

export type { ResultOf, VariablesOf };

/** Answers that the backend declares as one JSON value have a scalar of their own there and a type here. */
interface Scalars {
  GraphQLJSON: unknown;
  ProfileImage: { medium?: string; [size: string]: string | undefined };
  ExploredFlags: Record<string, boolean | undefined>;
  OnboardingMeta: { lastOnboardedStep?: string };
  PfmDetails: { isOnboarded?: boolean };
  Success: answers.Success;
  EnvironmentValues: answers.EnvironmentValues;
  SigninCode: answers.SigninCode;
  Signin: answers.Signin;
  OtpSent: answers.OtpSent;
  DeviceLogin: answers.DeviceLogin;
  LoginUser: answers.LoginUser;
  StatusFlags: answers.StatusFlags;
  Existing: answers.Existing;
  OtpCheck: answers.OtpCheck;
  PhoneSaved: answers.PhoneSaved;
  DobSaved: answers.DobSaved;
  EmailSaved: answers.EmailSaved;
  BankLinkToken: answers.LinkToken;
  DriveStatus: answers.DriveStatus;
  DriveUser: answers.DriveUser;
  SavedTag: answers.SavedTag;
  UploadAddress: answers.UploadAddress;
  Notifications: answers.Notification[];
  ProtectionSummary: answers.ProtectionSummary;
  ProtectionAlerts: answers.ProtectionAlert[];
  ProtectionInsurance: answers.ProtectionInsurance;
  AlertSettings: answers.AlertSettings;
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
}

export const graphql = initGraphQLTada<{ introspection: introspection; scalars: Scalars }>();
