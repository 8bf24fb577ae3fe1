import { Contact, ContactField, getPermissionsAsync, requestPermissionsAsync } from 'expo-contacts';
import type { ContactsPermission, PhoneContact } from './types';

type Answer = Awaited<ReturnType<typeof getPermissionsAsync>>;

const permission = ({ granted, canAskAgain }: Answer): ContactsPermission =>
  granted ? 'granted' : canAskAgain ? 'undetermined' : 'denied';

const FIELDS = [
  ContactField.GIVEN_NAME,
  ContactField.MIDDLE_NAME,
  ContactField.FAMILY_NAME,
  ContactField.FULL_NAME,
  ContactField.PHONES,
  ContactField.EMAILS,
] as const;

export const contacts = {
  checkPermission: async (): Promise<ContactsPermission> => permission(await getPermissionsAsync()),
  requestPermission: async (): Promise<ContactsPermission> => permission(await requestPermissionsAsync()),
  async getAll(): Promise<PhoneContact[]> {
    const found = await Contact.getAllDetails(FIELDS);
    return found.map(({ id, givenName, middleName, familyName, fullName, phones, emails }) => ({
      recordID: id,
      givenName: givenName ?? '',
      middleName: middleName ?? '',
      familyName: familyName ?? '',
      displayName: fullName ?? '',
      phoneNumbers: (phones ?? []).map(({ number, label }) => ({ number: number ?? '', label: label ?? '' })),
      emailAddresses: (emails ?? []).map(({ address, label }) => ({
        email: address ?? '',
        label: label ?? '',
      })),
    }));
  },
};
