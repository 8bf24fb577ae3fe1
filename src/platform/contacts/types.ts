/** "denied" can only be changed in the system's settings. */
export type ContactsPermission = 'granted' | 'denied' | 'undetermined';

export interface PhoneContact {
  recordID: string;
  givenName: string;
  middleName: string;
  familyName: string;
  /** The whole name in the phone's format. */
  displayName: string;
  phoneNumbers: { number: string; label: string }[];
  emailAddresses: { email: string; label: string }[];
}
