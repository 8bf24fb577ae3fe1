/** "denied" can only be changed in the system settings. */
export type ContactsPermission = 'granted' | 'denied' | 'undetermined';

export interface PhoneContact {
  recordID: string;
  givenName: string;
  middleName: string;
  familyName: string;
  /** The whole name, as the phone writes it. */
  displayName: string;
  phoneNumbers: { number: string; label: string }[];
  emailAddresses: { email: string; label: string }[];
}
