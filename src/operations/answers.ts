/** Shapes of the answers that the backend declares as one JSON value: the fields that the app reads. */

export interface AuthenticationResult {
  AccessToken: string;
  RefreshToken: string;
  IdToken: string;
  /** Seconds. */
  ExpiresIn: number;
}

/**
 * Identity data that the backend found for a person, with null for what it doesn't know; with aliases in the place of
 * values it has the same fields.
 */
export interface PrefillData {
  firstName?: string | null;
  middleName?: string | null;
  lastName?: string | null;
  address1?: string | null;
  address2?: string | null;
  city?: string | null;
  state?: string | null;
  zipCode?: string | null;
  /** All addresses known for the person. */
  emails?: { email?: string | null; emailVerified?: boolean | string | null }[] | null;
  email?: string | null;
  ssn?: string | null;
  dob?: string | null;
  phoneNumber?: string | null;
  /** Other names of `address1`, `state` and `zipCode`, by their source. */
  street?: string | null;
  region?: string | null;
  postal_code?: string | null;
}

export interface SigninCode {
  success?: boolean;
  userLoanStatus?: number;
  Session?: string;
  ChallengeParameters?: { USERNAME?: string };
}

/** The person as a sign-in answers with them. */
export interface SignedInUser {
  userId?: string;
  email?: string;
  /** A boolean, or the text "false". */
  emailVerified?: boolean | string;
  dob?: string;
  isKycCompleted?: boolean;
  userLoanStatus?: number;
  userAccountStatus?: string | null;
  kycCheck?: string | null;
  checkingAccountsPreLinked?: number;
}

export interface Signin {
  success?: boolean;
  dob?: string;
  PrefillData?: PrefillData;
  prefillDataTokenized?: PrefillData;
  prefillData?: PrefillData;
  prefillError?: string;
  skipEmailReview?: boolean;
  meta?: { lastOnboardedStep?: string };
  userDetail?: SignedInUser;
  response?: { AuthenticationResult?: AuthenticationResult; Session?: string };
}

export interface OtpSent {
  success?: boolean;
  email?: string;
  phoneNumber?: string;
}

export interface DeviceLogin {
  loginResponse?: { AuthenticationResult?: AuthenticationResult };
  userDetail?: SignedInUser;
}

export interface LoginUser {
  tokenizePhoneNumber?: string;
  userLoanStatus?: number;
  isTaxUser?: boolean;
  checkingAccountsLinked?: number;
  checkingAccountsPreLinked?: number;
}

export interface EnvironmentValues {
  [key: string]: string | undefined;
}

export interface StatusFlags {
  sendUsersToWaitlist?: boolean;
  doshEnabled?: boolean;
  mediaAlphaEnabled?: boolean;
  prosperasEnabled?: boolean;
}

export interface Existing {
  phoneFound?: boolean;
  emailFound?: boolean;
  blocked?: boolean;
}

export interface OtpCheck {
  success?: boolean;
  loginResponse?: { AuthenticationResult?: AuthenticationResult };
}

export interface PhoneSaved {
  phoneFound?: boolean;
  blocked?: boolean;
  phoneNumber?: string;
}

export interface DobSaved {
  userId?: string;
  prefillError?: string | boolean;
  prefillData?: PrefillData;
  prefillDataTokenized?: PrefillData;
  loginResponse?: { AuthenticationResult?: AuthenticationResult };
}

export interface EmailSaved {
  kycCheck?: string;
  email?: string;
}

export interface LinkToken {
  linkToken?: string;
}

/** The seasonal campaign: a sticker each, and the scratch card that all five earn. */
export type CampaignStats = Record<
  string,
  { count?: number; lock?: boolean; receiverName?: string; rewardAmount?: number } | null | undefined
>;

/** An answer of which nothing but its success is read. */
export interface Success {
  success?: boolean;
  message?: string;
}

/** A tag as it was stored, or why it can't be had. */
export interface SavedTag {
  success?: boolean;
  message?: string;
  varnHandle?: string;
}

export interface UploadAddress {
  /** Takes the file. */
  signedRequest?: string;
  url?: string;
}

export interface Notification {
  _id: string;
  title?: string;
  body: string;
  url?: string;
  sentAt: string;
  status: string;
}

/** What is watched for a person, by kind: a list of items, or null where nothing of the kind is. */
export type MonitoredData = Record<string, ({ id: string } & Record<string, unknown>)[] | null>;

export interface ProtectionSummary {
  infoMonitored?: MonitoredData;
}

export interface ProtectionAlert {
  _id: string;
  seen?: boolean;
  alertSubType?: string;
  alertDetails?: { class?: string; createdAt?: string; properties?: Record<string, unknown> };
}

export interface ProtectionInsurance {
  header?: string;
  para1?: string;
  para2?: string;
  contactNumber?: string;
}

/** The ways in which alerts reach a person, each with its kinds of alert. */
export interface AlertSettings {
  pfmSettings?: {
    key: string;
    name: string;
    alertTypes: { key: string; name: string; isEnabled: boolean }[];
  }[];
}
