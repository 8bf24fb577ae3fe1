import { stores } from './stores';

// What many components follow by `useObserved`.
export const readToken = () => stores.session.idToken;
export const readIsSignedIn = () => stores.session.isAuthenticated;
/** Money is on its way: no other movement begins. */
export const readIsMoving = () => stores.session.moneyState === 'moving';
export const readUser = () => stores.user.detail;
export const readFunds = () => stores.user.fundsSummary ?? undefined;
