import { runInAction } from 'mobx';
import { forgetPerson, stores } from '../../stores/stores';

/**
 * Somebody has just proven who they are: nothing of whoever was here before may get into their account, or open it.
 * What they have typed themselves stays.
 */
export function forgetLastPerson(): void {
  const { session } = stores;
  const { email, phoneNumber, getStatusData } = session;
  runInAction(() => {
    forgetPerson();
    session.clear();
    session.setSkipEmailReview(null);
    session.setEmail(email);
    session.setPhoneNumber(phoneNumber);
    session.setGetStatusData(getStatusData);
  });
}
