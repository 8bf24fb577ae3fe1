import type { NavigationFlow, OtpType } from '../../constants/enums';

export interface VerifyOTPParams {
  flow: NavigationFlow;
  type: OtpType;
  /** Whether the text may show the phone number. */
  isVGS: boolean;
  userLoanStatus: number | 'new';
  newTokenizedPhone: string;
  newTokenizedEmail: string;
  /** Before the settings change the phone number, the user verifies their current email, and the other way round. */
  userCurrentEmail: string | null;
  userCurrentPhonenumber: string | null;
  userCurrentTokenizePhonenumber: string | null;
  /**
   * The new phone number or email as plain text, to show it. `newTokenizedPhone` and `newTokenizedEmail` are the
   * tokens.
   */
  nonVgsData: string;
}
