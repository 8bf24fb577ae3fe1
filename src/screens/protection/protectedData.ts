interface Heading {
  pageHeading: string;
  iconUrl: string;
}

/** What the home calls each group of data. */
export const protectedData: Partial<Record<string, Heading>> = {
  address: { pageHeading: 'Address', iconUrl: 'icons/address.png' },
  bankAccount: { pageHeading: 'Bank Accounts', iconUrl: 'icons/Bank.png' },
  creditCard: { pageHeading: 'Credit & Debit Cards', iconUrl: 'icons/card_icon.png' },
  phoneNumber: { pageHeading: 'Phone number', iconUrl: 'icons/phonebook_Icon.png' },
  ssn: { pageHeading: 'SSN', iconUrl: 'icons/ssn.png' },
  passport: { pageHeading: 'Passport', iconUrl: 'icons/passport_Icon.png' },
  medicalId: { pageHeading: 'Medical IDs ', iconUrl: 'icons/medical_Icon.png' },
  driverLicense: { pageHeading: "Driver's License", iconUrl: 'icons/driverLicense_Icon.png' },
  emailAddress: { pageHeading: 'Emails', iconUrl: 'icons/email-1.png' },
};

interface Offer {
  id: string;
  title: string;
  subtitle: string;
}

/** What the set-up asks for. */
export const secureAdditionalData: Partial<Record<string, Offer>> = {
  driverLicense: {
    id: 'driverLicense',
    title: "Driver's License",
    subtitle: 'No driver’s license is being monitored',
  },
  passport: { id: 'passport', title: 'Passport', subtitle: 'No passport is being monitored' },
  medicalId: { id: 'medicalId', title: 'Medical IDs', subtitle: 'No Medical id is being monitored' },
};
