import { renewUser } from '../../domains/user/renewUser';
import { stores } from '../../stores/stores';

/**
 * The alias of the phone number that the user has verified: the one on their record, or during a sign-up the one whose
 * code was right. The session's number is only the last one that was typed, so it can belong to somebody else.
 */
export async function verifiedPhone(): Promise<string | null | undefined> {
  const { session, user } = stores;
  if (!session.idToken) return session.provenPhone?.alias;
  if (!user.detail?.tokenizePhoneNumber) await renewUser();
  return user.detail?.tokenizePhoneNumber;
}
