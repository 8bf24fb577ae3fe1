/** Only Android has a navigation bar with buttons. */
export const changeSystemButtonColor = async (): Promise<void> => undefined;
