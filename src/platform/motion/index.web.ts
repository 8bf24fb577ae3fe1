/** A browser has one thread for everything. */
export const useNativeDriver = false;
