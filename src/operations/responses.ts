/** Types for responses that the schema declares as arbitrary JSON. They only list the fields that the app reads. */

export interface AuthenticationResult {
  AccessToken: string;
  RefreshToken: string;
  IdToken: string;
  /** In seconds. */
  ExpiresIn: number;
}

/**
 * Identity data that the backend has found for a user. Unknown values are null. Some operations return vault aliases
 * instead of the values.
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
  emails?: { email?: string | null; emailVerified?: boolean | string | null }[] | null;
  email?: string | null;
  ssn?: string | null;
  dob?: string | null;
  phoneNumber?: string | null;
  /** Some data sources use these names for `address1`, `state` and `zipCode`. */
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

export interface SignedInUser {
  userId?: string;
  email?: string;
  /** A boolean or the text "false". */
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

/** For each sticker of the seasonal campaign, and for the scratch card that the user gets for all five. */
export type CampaignStats = Record<
  string,
  { count?: number; lock?: boolean; receiverName?: string; rewardAmount?: number } | null | undefined
>;

/** For responses of which the app only reads whether the request succeeded. */
export interface Success {
  success?: boolean;
  message?: string;
}

/** `message` explains why a tag couldn't be saved. */
export interface SavedTag {
  success?: boolean;
  message?: string;
  varnHandle?: string;
}

export interface UploadAddress {
  /** The URL for uploading the file. */
  signedRequest?: string;
  url?: string;
}

export interface Notification {
  _id: string;
  title?: string;
  body?: string;
  url?: string;
  sentAt?: string;
  status?: string;
}

/** The monitored data by type. A type without data is null. */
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

/** The alert types of each channel, such as e-mail. */
export interface AlertSettings {
  pfmSettings?: {
    key: string;
    name: string;
    alertTypes: { key: string; name: string; isEnabled: boolean }[];
  }[];
}
