import type { MonitoredData } from '../../operations/answers';
import { formatPhoneNumber, formatSSN } from '../../utils/contact';
import { lookUp } from '../../utils/records';

export type MonitoredItem = NonNullable<MonitoredData[string]>[number];

/** The settings spell the kinds of data in another way than the backend groups them. Pages take both. */
const spelled: Record<string, string> = {
  'bank account': 'bankAccount',
  'credit & debit card': 'creditCard',
  email: 'emailAddress',
  'phone number': 'phoneNumber',
  'driver license': 'driverLicense',
  'medical id': 'medicalId',
};
const CARD = 'credit & debit card';

export const groupOf = (id: string): string => lookUp(spelled, id) ?? id;

/** A field of an item; one that is missing leaves its place empty. */
export const textOf = (item: Partial<MonitoredItem> | undefined, field: string): string =>
  item?.[field] ? String(item[field]) : '';

type Read = (field: string) => string;

interface Kind {
  heading: string;
  title: (read: Read, position: number) => string;
  subtitle: (read: Read) => string;
}

const kinds: Record<string, Kind> = {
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

export const getPageHeading = (id: string): string => lookUp(kinds, groupOf(id))?.heading ?? '';

/** `position` counts the items of a group from 1. */
export const getTitle = (id: string, item: Partial<MonitoredItem> | undefined, position: number): string =>
  id === CARD ? '' : (lookUp(kinds, groupOf(id))?.title((field) => textOf(item, field), position) ?? '');

export const getSubTitle = (id: string, item: Partial<MonitoredItem> | undefined): string =>
  id === CARD
    ? kinds.creditCard!.heading
    : (lookUp(kinds, groupOf(id))?.subtitle((field) => textOf(item, field)) ?? '');
