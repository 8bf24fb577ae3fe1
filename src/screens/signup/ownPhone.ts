import { renewUser } from '../../domains/user/renewUser';
import { stores } from '../../stores/stores';

/**
 * The alias of the phone number that is the person's own beyond doubt: the one on their record, or before there is a
 * record the one whose code was right. The number typed last may be anybody's.
 */
export async function ownPhone(): Promise<string | null | undefined> {
  const { session, user } = stores;
  if (!session.idToken) return session.provenPhone?.alias;
  if (!user.detail?.tokenizePhoneNumber) await renewUser();
  return user.detail?.tokenizePhoneNumber;
}
