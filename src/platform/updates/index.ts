/** A newer package of the app's own code, as the update service describes it. */
export interface UpdatePackage {
  isMandatory: boolean;
  description?: string;
  [field: string]: unknown;
}

/** The package that waits for this build, if any. */
export const checkForUpdate = async (): Promise<UpdatePackage | null> => null;
