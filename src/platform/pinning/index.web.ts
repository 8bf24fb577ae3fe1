/** Browsers don't support pinning. */
export const initSslPinning = async (): Promise<boolean> => false;
