import { reloadAppAsync } from 'expo';

/** Loads the whole app again. */
export const restartApp = (): Promise<void> => reloadAppAsync('Restart');
