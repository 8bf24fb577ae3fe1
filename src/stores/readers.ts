import type { MoneyState } from './session';
import { stores } from './stores';

// Selectors for `useObserved`.
export const readToken = () => stores.session.idToken;
export const readIsSignedIn = () => stores.session.isAuthenticated;
/**
 * The session forgets its money movement when it ends or the app is closed. If the outcome wasn't known by then, the same
 * user finds it "unknown" later.
 */
export function readMoneyState(): MoneyState | null {
  const { session, preference, user } = stores;
  const { isMoneySent } = preference.unfinishedOf(user.detail?.userId);
  return session.moneyState ?? (isMoneySent ? 'unknown' : null);
}
/** While this is true, no other money movement may start. */
export const readIsMoving = () => stores.session.moneyState === 'moving';
export const readUser = () => stores.user.detail;
export const readFunds = () => stores.user.fundsSummary ?? undefined;
