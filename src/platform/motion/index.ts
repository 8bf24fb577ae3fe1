/** Animations run on the native thread. */
export const useNativeDriver = true;
