/** Only Android has a bar with buttons. */
export const changeSystemButtonColor = async (): Promise<void> => undefined;
