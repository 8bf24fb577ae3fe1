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
