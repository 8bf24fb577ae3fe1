/** Which package runs; null for the one that the store installed. */
export const installedPackage = async (): Promise<string | null> => null;

/** Putting code in place takes the update service's native part, which this project doesn't include. */
export const canInstall = false;

export const install = async (_id: string, _code: Uint8Array): Promise<void> => {
  throw new Error('Updates over the air are not included in this build');
};
