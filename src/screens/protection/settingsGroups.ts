import { formatSSN } from '../../utils/contact';
import { type Kind, kinds, type MonitoredItem, textOf } from './kinds';

export interface SettingsGroup {
  group: Kind;
  title: string;
  icon: string;
  /** The singular, for the line with the count. */
  noun: string;
  /** The group's name in analytics events. */
  reported: string;
  /** The name in the row that adds an item. It is also the parameter of the form that the row opens. */
  addTitle: string;
  /** The name of an item in the question before deleting it. */
  label: string;
  /** The event for a tap on the delete icon. */
  deleteEvent?: `(KA) ${string}`;
  /** The item's value in the question before deleting it. */
  value: (item: MonitoredItem) => string;
  row: (item: MonitoredItem) => { title: string; subtitle?: string };
}

const readField = (field: string) => (item: MonitoredItem) => textOf(item, field);
const titleFrom = (field: string) => (item: MonitoredItem) => ({ title: textOf(item, field) });

const groups: Record<Kind, Omit<SettingsGroup, 'group'>> = {
  ssn: {
    title: 'SSN',
    icon: 'icons/ssn',
    noun: 'SSN',
    reported: 'SSN',
    addTitle: 'ssn',
    label: 'SSN',
    deleteEvent: '(KA) Clicked Delete SSN on Protect Settings',
    value: readField('ssn'),
    row: (item) => ({ title: formatSSN(item.ssn), subtitle: textOf(item, 'firstName') }),
  },
  phoneNumber: {
    title: 'Phone numbers',
    icon: 'icons/phonebook_Icon',
    noun: 'phone number',
    reported: 'Phone Numbers',
    addTitle: 'phone number',
    label: 'Phone Number',
    value: readField('phoneNumber'),
    row: titleFrom('phoneNumber'),
  },
  emailAddress: {
    title: 'Emails',
    icon: 'icons/email-1',
    noun: 'email',
    reported: 'Emails',
    addTitle: 'email',
    label: 'Email',
    deleteEvent: '(KA) Clicked Delete Email on Protect Settings',
    value: readField('emailAddress'),
    row: titleFrom('emailAddress'),
  },
  address: {
    title: 'Address',
    icon: 'icons/address',
    noun: 'address',
    reported: 'Address',
    addTitle: 'address',
    label: 'Address',
    deleteEvent: '(KA) Clicked Delete Address on Protect Settings',
    value: (item) => `${textOf(item, 'address1')} ${textOf(item, 'city')}`,
    row: (item) => {
      const rest = ['city', 'state', 'zip'].map((field) => textOf(item, field));
      return { title: textOf(item, 'address1'), subtitle: rest.some(Boolean) ? rest.join(', ') : undefined };
    },
  },
  creditCard: {
    title: 'Credit & Debit Cards',
    icon: 'icons/card_icon',
    noun: 'card',
    reported: 'Debit Cards',
    addTitle: 'credit & debit card',
    label: 'Card',
    deleteEvent: '(KA) Clicked Delete Credit & Debit Cards on Protect Settings',
    value: readField('accountNumber'),
    row: titleFrom('accountNumber'),
  },
  bankAccount: {
    title: 'Bank Accounts',
    icon: 'icons/Bank',
    noun: 'bank account',
    reported: 'Bank Accounts',
    addTitle: 'bank account',
    label: 'Bank Account',
    value: readField('accountNumber'),
    row: (item) => ({
      title: textOf(item, 'accountNumber'),
      subtitle: `Routing Number ${textOf(item, 'routingNumber')}`,
    }),
  },
  driverLicense: {
    title: "Driver's license",
    icon: 'icons/driverLicense_Icon',
    noun: "driver's license",
    reported: "Driver's License",
    addTitle: 'driver license',
    label: 'Driver License',
    value: readField('licenseNumber'),
    row: (item) => ({ title: textOf(item, 'licenseNumber'), subtitle: textOf(item, 'licenseState') }),
  },
  passport: {
    title: 'Passport',
    icon: 'icons/passport_Icon',
    noun: 'passport',
    reported: 'Passport',
    addTitle: 'passport',
    label: 'Passport Number',
    value: readField('passportNumber'),
    row: titleFrom('passportNumber'),
  },
  medicalId: {
    title: 'Medical IDs',
    icon: 'icons/medical_Icon',
    noun: 'medical ID',
    reported: 'Medical ID',
    addTitle: 'medical id',
    label: 'Medical ID',
    value: readField('medicalID'),
    row: titleFrom('medicalID'),
  },
};

export const settingsGroups: SettingsGroup[] = kinds.map((group) => ({ group, ...groups[group] }));
