/** Shapes of the answers that the backend declares as one JSON value: the fields that the app reads. */

export interface AuthenticationResult {
  AccessToken: string;
  RefreshToken: string;
  IdToken: string;
  /** Seconds. */
  ExpiresIn: number;
}

/** Identity data that the backend found for a person; with aliases in the place of values it has the same fields. */
export interface PrefillData {
  firstName?: string;
  middleName?: string;
  lastName?: string;
  address1?: string;
  address2?: string;
  city?: string;
  state?: string;
  zipCode?: string;
  /** All addresses known for the person. */
  emails?: { email?: string; emailVerified?: boolean | string }[];
  email?: string;
  ssn?: string;
  dob?: string;
  phoneNumber?: string;
  /** Other names of `address1`, `state` and `zipCode`, by their source. */
  street?: string;
  region?: string;
  postal_code?: string;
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
  kycCheck?: string;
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

export interface DriveStatus {
  driverId?: string;
  metrics?: {
    kivodriveScore?: number;
    kivodriveScoreType?: string;
    progressPercentage?: number;
    tripsCount?: number;
    distanceMiles?: number;
    offerAvailable?: boolean;
  };
}

/** An answer of which nothing but its success is read. */
export interface Success {
  success?: boolean;
  message?: string;
}

export interface DebitCard {
  _id: string;
  linkedAccountId?: string;
  paymentMethodId?: string;
  brand: string;
  lastFour: string;
  cardType: string;
  [field: string]: unknown;
}

export interface PrimaryAccount {
  _id: string;
  accountName?: string;
  mask?: string;
  accountSubType?: string;
  balances?: { available?: number };
}

export interface UserInstitution {
  /** "invalid" and "inactive" need the person; any other value is well. */
  status?: string;
  hasChecking?: boolean;
  institutionId?: string;
  name?: string;
}
