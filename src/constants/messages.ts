/** For requests without a response. */
export const NO_RESPONSE = 'Some error occurred. Please try again.';

/** For a biometric prompt that wasn't passed. */
export const UNLOCK_TO_CONTINUE = 'You have setup biometric authentication, unlock the device to continue';

/** Replaces the backend's message about an expired token. */
export const SESSION_ENDED = 'Your session has ended. Please sign in again.';

/** For requests that failed because the phone was offline or the response took too long. */
export const CHECK_CONNECTION = 'Please check your internet connection & try again';

/** For payments that can't continue without the current balance. */
export const BALANCE_NOT_LOADED = 'We couldn’t load your balance. Please try again.';
