export type DrivePermission = 'location' | 'motion';

/** What the phone has to allow before it can notice drives. */
export interface DrivePermissions {
  check(kind: DrivePermission): Promise<boolean>;
  /** "blocked": the system doesn't ask any more, and only its settings help. */
  request(kind: DrivePermission): Promise<'granted' | 'refused' | 'blocked'>;
  /** The app's page of the system's settings. */
  openSettings(): Promise<void>;
}
