import type { ProvenPhone } from '../../stores/session';
import { stores } from '../../stores/stores';

/** A phone number that nobody has yet was given. Until its code was right, whoever was here before is still here. */
export function beginSignUp(phoneNumber: string, alias: string): void {
  const { session } = stores;
  session.setIsCodeAsked(true);
  session.setEmail(null);
  session.setPhoneNumber(phoneNumber.replace('+1', ''));
  session.setTokenizedPhoneNumber(alias);
}

/** The code for a phone number without an account was right: its owner is somebody new, and signs up with it. */
export function keepProvenPhone(phone: ProvenPhone): void {
  const { session, global } = stores;
  global.handOver();
  session.setTokenizedPhoneNumber(phone.alias);
  session.setProvenPhone(phone);
}
