import { stores } from '../../stores/stores';

/** A phone number that nobody has yet was given. Until its code was right, whoever was here before is still here. */
export function beginSignUp(phoneNumber: string, alias: string): void {
  const { session } = stores;
  session.setIsCodeAsked(true);
  session.setEmail(null);
  session.setPhoneNumber(phoneNumber.replace('+1', ''));
  session.setTokenizedPhoneNumber(alias);
}
