/** Phones move things on a thread of their own. */
export const useNativeDriver = true;
