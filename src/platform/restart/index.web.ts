/** Loads the whole app again. */
export const restartApp = async (): Promise<void> => location.reload();
