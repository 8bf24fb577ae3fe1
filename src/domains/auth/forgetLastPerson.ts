import { stores } from '../../stores/stores';

/** Somebody new proves who they are: nothing of whoever was here before may get into their account, or open it. */
export function forgetLastPerson(): void {
  const { session, user, settings, preference } = stores;
  user.clear();
  preference.forgetPerson();
  // The old PIN would unlock the app of the next person.
  settings.clear();
  session.setTokens(null, null, null);
  session.setIsAuthenticated(false);
  session.setPrefillError(false);
  session.setDobMismatchPrefillError(false, '');
}
