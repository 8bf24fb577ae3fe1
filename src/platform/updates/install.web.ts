const INSTALLED = 'kivo-package';

/** `null` until an update was installed. */
export const installedPackage = async (): Promise<string | null> => localStorage.getItem(INSTALLED);

export const canInstall = true;

/** Browsers always run the code from the server, so this only saves the id of the update. */
export const install = async (id: string, _code: Uint8Array): Promise<void> =>
  localStorage.setItem(INSTALLED, id);
