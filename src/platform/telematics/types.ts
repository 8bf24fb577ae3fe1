export type DrivePermission = 'location' | 'motion';

/** The permissions for recording drives. */
export interface DrivePermissions {
  check(kind: DrivePermission): Promise<boolean>;
  /** "blocked" means that the system won't ask again. The user can only allow it in the settings. */
  request(kind: DrivePermission): Promise<'granted' | 'refused' | 'blocked'>;
  openSettings(): Promise<void>;
}
