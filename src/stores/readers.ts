import { stores } from './stores';

// Selectors for `useObserved`.
export const readToken = () => stores.session.idToken;
export const readIsSignedIn = () => stores.session.isAuthenticated;
/** While this is true, no other money movement may start. */
export const readIsMoving = () => stores.session.moneyState === 'moving';
export const readUser = () => stores.user.detail;
export const readFunds = () => stores.user.fundsSummary ?? undefined;
