/** Browsers have no native thread for animations. */
export const useNativeDriver = false;
