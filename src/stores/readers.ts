import type { MoneyState } from './session';
import { stores } from './stores';

// Selectors for `useObserved`.
export const readToken = () => stores.session.idToken;
export const readIsSignedIn = () => stores.session.isAuthenticated;
/**
 * The user whose money the app moves. After a start with the phone's lock this is known even if their record didn't load.
 * Only for code about money: other screens take a record with an id for a complete one.
 */
export const readMoneyUserId = () => stores.user.detail?.userId ?? stores.session.deviceUserId;
/**
 * The session forgets its money movement when it ends or the app is closed. If the user didn't know the outcome by then,
 * or hadn't read that it is unknown, they find it "unknown" later.
 */
export function readMoneyState(): MoneyState | null {
  const { session, preference } = stores;
  const { isMoneySent } = preference.unfinishedOf(readMoneyUserId());
  return session.moneyState ?? (isMoneySent ? 'unknown' : null);
}
/** When this becomes false, lists of transactions and purchases have to reload. */
export const readIsMoving = () => ['moving', 'checking'].includes(stores.session.moneyState ?? '');
export const readUser = () => stores.user.detail;
export const readFunds = () => stores.user.fundsSummary ?? undefined;
