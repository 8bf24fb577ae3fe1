import type { NavigationFlow, OtpType } from '../../constants/enums';

/** With what the one-time-code screen is opened. */
export interface VerifyOTPParams {
  flow: NavigationFlow;
  type: OtpType;
  /** The number or address may be shown. */
  isVGS: boolean;
  userLoanStatus: number | 'new';
  newTokenizedPhone: string;
  newTokenizedEmail: string;
  /** Settings: this one is proven first, then the other is changed. */
  userCurrentEmail: string | null;
  userCurrentPhonenumber: string | null;
  userCurrentTokenizePhonenumber: string | null;
  /** The new number or address as it may be shown. */
  nonVgsData: string;
}
