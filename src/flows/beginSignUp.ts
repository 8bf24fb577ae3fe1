import { stores } from '../stores/stores';

/** Somebody new proves a phone number: nothing of whoever was here before may get into their account. */
export function beginSignUp(phoneNumber: string): void {
  const { session, user } = stores;
  user.clear();
  session.setTokens(null, null, null);
  session.setPrefillError(false);
  session.setDobMismatchPrefillError(false, '');
  session.setIsAuthenticated(false);
  session.setEmail(null);
  session.setPhoneNumber(phoneNumber.replace('+1', ''));
}
