import type { MonitoredData } from '../../operations/protectionResponses';
import { formatPhoneNumber, formatSSN } from '../../utils/contact';

export type MonitoredItem = NonNullable<MonitoredData[string]>[number];

/**
 * Each kind of data that can be monitored, by the backend's name, with its other names: the one in the data protection
 * settings and the one in links. The settings list the kinds in this order.
 */
const otherNames = {
  ssn: [],
  phoneNumber: ['phone number', 'phone-number'],
  emailAddress: ['email', 'emails'],
  address: [],
  creditCard: ['credit & debit card', 'creditdebit-cards'],
  bankAccount: ['bank account', 'bank-account'],
  driverLicense: ['driver license', 'drivers-licenses'],
  passport: [],
  medicalId: ['medical id', 'medical-id'],
} satisfies Record<string, readonly string[]>;

export type Kind = keyof typeof otherNames;

export const kinds = Object.keys(otherNames) as Kind[];

/** The kind that the backend, a link or the settings mean by this name. */
export const kindOf = (name: string): Kind | undefined =>
  kinds.find((kind) => kind === name || (otherNames[kind] as readonly string[]).includes(name));

const CARD_IN_SETTINGS = 'credit & debit card';

/** Returns an empty text if the item has no such field. */
export const textOf = (item: Partial<MonitoredItem> | undefined, field: string): string =>
  item?.[field] ? String(item[field]) : '';

type Read = (field: string) => string;

interface ItemTexts {
  heading: string;
  title: (read: Read, position: number) => string;
  subtitle: (read: Read) => string;
}

const texts: Record<Kind, ItemTexts> = {
  driverLicense: {
    heading: "Driver's License",
    title: (read) => read('licenseState'),
    subtitle: (read) => `ID: ${read('licenseNumber')}`,
  },
  passport: {
    heading: 'Passport',
    title: () => 'Passport number',
    subtitle: (read) => read('passportNumber'),
  },
  phoneNumber: {
    heading: 'Phone Number',
    title: (_, position) => `Phone Number ${position}`,
    subtitle: (read) => formatPhoneNumber(read('phoneNumber')),
  },
  ssn: {
    heading: 'SSN',
    title: (read) => read('firstName'),
    subtitle: (read) => formatSSN(read('ssn')),
  },
  emailAddress: {
    heading: 'Email Address',
    title: (_, position) => `Email ${position}`,
    subtitle: (read) => read('emailAddress'),
  },
  medicalId: {
    heading: 'Medical Id',
    title: () => 'Medical Id',
    subtitle: (read) => read('medicalID'),
  },
  creditCard: {
    heading: 'Credit & Debit Card',
    title: (read) => (read('isCreditCard') ? 'Credit Card' : 'Debit Card'),
    subtitle: (read) => read('accountNumber'),
  },
  bankAccount: {
    heading: 'Bank Accounts',
    title: (read) => `Account number : ${read('accountNumber')}`,
    subtitle: (read) => `Routing number : ${read('routingNumber')}`,
  },
  address: {
    heading: 'Address',
    title: (read) => read('address1') + read('address2'),
    subtitle: (read) => `${read('city')} ,${read('state')}`,
  },
};

const textsOf = (id: string): ItemTexts | undefined => {
  const kind = kindOf(id);
  return kind && texts[kind];
};

export const getPageHeading = (id: string): string => textsOf(id)?.heading ?? '';

/** `position` counts the items of a group from 1. */
export const getTitle = (id: string, item: Partial<MonitoredItem> | undefined, position: number): string =>
  id === CARD_IN_SETTINGS ? '' : (textsOf(id)?.title((field) => textOf(item, field), position) ?? '');

export const getSubTitle = (id: string, item: Partial<MonitoredItem> | undefined): string =>
  id === CARD_IN_SETTINGS
    ? texts.creditCard.heading
    : (textsOf(id)?.subtitle((field) => textOf(item, field)) ?? '');
