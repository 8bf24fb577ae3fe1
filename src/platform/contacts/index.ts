import { Contact, ContactField, getPermissionsAsync, requestPermissionsAsync } from 'expo-contacts';
import { androidBuild } from '../device/androidBuild';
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

const phoneContacts = {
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

/**
 * A lender's app on Google Play can't ask for the contacts, and the phone's settings have no switch for them either. So it
 * works as on a phone without contacts: people are found by @tag or phone number.
 */
const noContacts: typeof phoneContacts = {
  checkPermission: async () => 'granted',
  requestPermission: async () => 'granted',
  getAll: async () => [],
};

export const contacts = androidBuild.isPlayLender ? noContacts : phoneContacts;
