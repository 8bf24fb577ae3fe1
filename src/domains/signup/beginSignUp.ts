import { stores } from '../../stores/stores';
import { forgetLastPerson } from '../auth/forgetLastPerson';

/** A phone number that nobody has yet was given: its owner is about to prove it. */
export function beginSignUp(phoneNumber: string): void {
  const { session } = stores;
  forgetLastPerson();
  session.setEmail(null);
  session.setPhoneNumber(phoneNumber.replace('+1', ''));
}
