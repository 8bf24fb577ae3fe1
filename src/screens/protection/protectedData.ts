import type { Kind } from './kinds';

interface Heading {
  pageHeading: string;
  /** The singular, for use in a sentence. */
  noun: string;
  iconUrl: string;
}

/** The names and icons of the groups on Protect's home screen. */
export const protectedData: Record<Kind, Heading> = {
  address: { pageHeading: 'Address', noun: 'address', iconUrl: 'icons/address.png' },
  bankAccount: { pageHeading: 'Bank Accounts', noun: 'bank account', iconUrl: 'icons/Bank.png' },
  creditCard: { pageHeading: 'Credit & Debit Cards', noun: 'card', iconUrl: 'icons/card_icon.png' },
  phoneNumber: { pageHeading: 'Phone number', noun: 'phone number', iconUrl: 'icons/phonebook_Icon.png' },
  ssn: { pageHeading: 'SSN', noun: 'SSN', iconUrl: 'icons/ssn.png' },
  passport: { pageHeading: 'Passport', noun: 'passport', iconUrl: 'icons/passport_Icon.png' },
  medicalId: { pageHeading: 'Medical IDs ', noun: 'medical ID', iconUrl: 'icons/medical_Icon.png' },
  driverLicense: {
    pageHeading: "Driver's License",
    noun: "driver's license",
    iconUrl: 'icons/driverLicense_Icon.png',
  },
  emailAddress: { pageHeading: 'Emails', noun: 'email', iconUrl: 'icons/email-1.png' },
};

interface Offer {
  id: string;
  title: string;
  subtitle: string;
}

/** The documents that the set-up offers to monitor. */
export const secureAdditionalData: Partial<Record<Kind, Offer>> = {
  driverLicense: {
    id: 'driverLicense',
    title: "Driver's License",
    subtitle: 'No driver’s license is being monitored',
  },
  passport: { id: 'passport', title: 'Passport', subtitle: 'No passport is being monitored' },
  medicalId: { id: 'medicalId', title: 'Medical IDs', subtitle: 'No Medical id is being monitored' },
};
