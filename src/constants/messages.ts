/** Shown when a call brought no answer at all. */
export const NO_ANSWER = 'Some error occurred. Please try again.';

/** Shown when the phone's lock was not passed. */
export const UNLOCK_TO_CONTINUE = 'You have setup biometric authentication, unlock the device to continue';

/** Shown in place of the backend's words when a token is no longer valid. */
export const SESSION_ENDED = 'Your session has ended. Please sign in again.';

/** Shown when the phone was offline, or nobody answered in time. */
export const CHECK_CONNECTION = 'Please check your internet connection & try again';
