/** Shown when a call brought no answer at all. */
export const NO_ANSWER = 'Some error occurred. Please try again.';
