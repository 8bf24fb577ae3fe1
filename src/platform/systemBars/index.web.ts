/** A browser has no such bar. */
export const changeSystemButtonColor = async (): Promise<void> => undefined;
