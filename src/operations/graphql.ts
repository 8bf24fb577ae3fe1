import { initGraphQLTada, type ResultOf, type VariablesOf } from 'gql.tada';
import type * as answers from './answers';
import type { introspection } from './schema';

export type { ResultOf, VariablesOf };

/** Answers that the backend declares as one JSON value have a scalar of their own there and a type here. */
interface Scalars {
  GraphQLJSON: unknown;
  ProfileImage: { medium?: string; [size: string]: string | undefined };
  ExploredFlags: Record<string, boolean | undefined>;
  OnboardingMeta: { lastOnboardedStep?: string };
  PfmDetails: { isOnboarded?: boolean };
  FundsSummary: Record<string, unknown>;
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
  LinkToken: answers.LinkToken;
  DriveStatus: answers.DriveStatus;
  DebitCards: answers.DebitCard[];
  PrimaryAccount: answers.PrimaryAccount;
  UserInstitutions: answers.UserInstitution[];
}

export const graphql = initGraphQLTada<{ introspection: introspection; scalars: Scalars }>();
