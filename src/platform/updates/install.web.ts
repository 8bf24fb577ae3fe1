const INSTALLED = 'kivo-package';

/** Which package runs; null for the one that the page came with. */
export const installedPackage = async (): Promise<string | null> => localStorage.getItem(INSTALLED);

export const canInstall = true;

/** A page always runs the code that its server gives it: it only remembers which package it has. */
export const install = async (id: string, _code: Uint8Array): Promise<void> =>
  localStorage.setItem(INSTALLED, id);
