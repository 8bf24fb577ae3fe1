import { createPerson, type Person } from './person';

export const protectedPeople = (): Person[] => [
  createPerson('Has every kind of data watched, and alerts old and new', 'Esther Vandenbroucke-Montgomery', {
    address1: '12345 North Saint Bartholomew Boulevard',
    address2: 'Building 17, Apartment 1204',
    city: 'Rancho Santa Margarita',
    state: 'CA',
    zipCode: '92688-1234',
    watched: {
      data: [
        {
          param: 'address',
          address1: '12345 North Saint Bartholomew Boulevard',
          address2: 'Building 17, Apartment 1204',
          city: 'Rancho Santa Margarita',
          state: 'CA',
          zip: '92688-1234',
        },
        { param: 'email', emailAddress: 'esther@kivo.test' },
        { param: 'email', emailAddress: 'esther.vandenbroucke-montgomery@northgate-university.example' },
        { param: 'phone', phoneNumber: '+15035550101' },
        { param: 'phone', phoneNumber: '+15035550199' },
        { param: 'ssn', ssn: '512346701' },
        { param: 'creditcard', cardNumber: '4242424242424242' },
        { param: 'creditcard', cardNumber: '4000056655665556' },
        { param: 'bankaccount', accountNumber: '000123456789', routingNumber: '111000025' },
        { param: 'driverlicense', licenseNumber: 'D12345678', licenseState: 'CA' },
        { param: 'passport', passportNumber: 'X12345601' },
        { param: 'medicalid', medicalId: '1EG4TE5MK73' },
      ],
      alertsRead: 3,
    },
  }),
  createPerson('Nothing is watched yet', 'Noel Ashby', { watched: { data: [] } }),
];
