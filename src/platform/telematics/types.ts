export type DrivePermission = 'location' | 'motion';

/** The permissions for recording drives. */
export interface DrivePermissions {
  check(kind: DrivePermission): Promise<boolean>;
  /** "blocked" means that the system perhaps won't ask again, so the user has to allow it in the settings. */
  request(kind: DrivePermission): Promise<'granted' | 'refused' | 'blocked'>;
  openSettings(): Promise<void>;
}
