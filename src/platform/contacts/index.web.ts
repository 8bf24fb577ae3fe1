import { config } from '../../config/config';
import { askUser } from '../prompt/askUser';
import type { ContactsPermission, PhoneContact } from './types';

interface Person extends Pick<PhoneContact, 'phoneNumbers'> {
  name: string;
  email?: string | null;
}

let permission: ContactsPermission = 'undetermined';

/** Browsers have no address book. Development and test builds use the sandbox's users as contacts. */
export const contacts = {
  checkPermission: async (): Promise<ContactsPermission> => permission,
  async requestPermission(): Promise<ContactsPermission> {
    if (permission !== 'undetermined') return permission;
    const isAllowed = await askUser({
      title: '“Kivo” would like to access your contacts',
      accept: 'Allow',
      refuse: 'Don’t allow',
    });
    permission = isAllowed ? 'granted' : 'denied';
    return permission;
  },
  async getAll(): Promise<PhoneContact[]> {
    if (!config.isTestBuild || permission !== 'granted') return [];
    const people: Person[] = await (await fetch(`${config.apiUrl}/sandbox/contacts`)).json();
    return people.map(({ name, email, phoneNumbers }, index) => ({
      recordID: String(index),
      givenName: name.split(' ')[0] ?? '',
      middleName: '',
      familyName: name.split(' ').slice(1).join(' '),
      displayName: name,
      phoneNumbers,
      emailAddresses: email ? [{ email, label: 'home' }] : [],
    }));
  },
};
