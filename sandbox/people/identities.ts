/**
 * The identity service's data about people without an account, by phone number. A sign-up with one of these numbers is
 * filled in from here.
 */
const identities: Record<string, { dob: string; [field: string]: unknown }> = {
  '+12025550180': {
    firstName: 'Nora',
    middleName: '',
    lastName: 'Quinn',
    dob: '1988-03-14',
    street: '18 Cedar Ave',
    address2: 'Apt 4',
    city: 'Denver',
    region: 'CO',
    postal_code: '80202',
    ssn: '512-34-6789',
    email: 'nora.quinn@mail.test',
    emails: [
      { email: 'nora.quinn@mail.test', emailVerified: false },
      { email: 'nora@work.test', emailVerified: false },
    ],
  },
  '+12025550181': {
    firstName: 'Omar',
    middleName: '',
    lastName: 'Diaz',
    dob: '1995-11-02',
    street: '402 Lake Shore Dr',
    address2: '',
    city: 'Chicago',
    region: 'IL',
    postal_code: '60611',
    ssn: '330-12-4567',
    email: 'omar.diaz@mail.test',
    emails: [],
  },
};

export const identityOf = (phoneNumber: string) => identities[phoneNumber];

/** Shown on the sandbox's page, so that testers know which numbers are filled in, and which birth date to type. */
export const listedIdentities = Object.entries(identities).map(
  ([phoneNumber, { firstName, lastName, dob }]) => [`${firstName} ${lastName}`, phoneNumber, dob],
);
