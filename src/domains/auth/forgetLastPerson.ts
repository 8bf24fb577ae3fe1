import { runInAction } from 'mobx';
import type { Session } from '../../stores/session';
import { clearUserData, stores } from '../../stores/stores';

/**
 * Somebody has just proven that this e-mail or phone is theirs: nothing of whoever was here before may get into their
 * account, or open it.
 */
export function forgetLastPerson({ email, phoneNumber }: Pick<Session, 'email' | 'phoneNumber'>): void {
  const { session } = stores;
  const { getStatusData } = session;
  runInAction(() => {
    clearUserData();
    session.clear();
    session.setSkipEmailReview(null);
    session.setEmail(email);
    session.setPhoneNumber(phoneNumber);
    session.setGetStatusData(getStatusData);
  });
}
