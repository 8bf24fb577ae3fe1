import type { ProvenPhone } from '../../stores/session';
import { stores } from '../../stores/stores';

/**
 * Starts a sign-up with a phone number that has no account yet. The last user's data stays until the code was right.
 */
export function beginSignUp(phoneNumber: string, alias: string): void {
  const { session } = stores;
  session.setIsCodeAsked(true);
  session.setEmail(null);
  session.setPhoneNumber(phoneNumber.replace('+1', ''));
  session.setTokenizedPhoneNumber(alias);
}

/** Called when the code for a number without an account was right: its owner is a new user, who signs up with it. */
export function keepProvenPhone(phone: ProvenPhone): void {
  const { session, global } = stores;
  global.handOver();
  session.setTokenizedPhoneNumber(phone.alias);
  session.setProvenPhone(phone);
}
