/** `null` for the version from the app store. */
export const installedPackage = async (): Promise<string | null> => null;

/** Installing updates needs the update service's native module, which isn't included. */
export const canInstall = false;

export const install = async (_id: string, _code: Uint8Array): Promise<void> => {
  throw new Error('Updates over the air are not included in this build');
};
