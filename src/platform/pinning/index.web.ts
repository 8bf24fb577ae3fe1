/** A browser trusts the certificates that it trusts. */
export const initSslPinning = async (): Promise<boolean> => false;
