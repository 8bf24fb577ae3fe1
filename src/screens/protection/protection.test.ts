import { getPageHeading, getSubTitle, getTitle } from './kinds';
import { setUpItems } from './setUpItems';

const id = 'monitor-1';

test.each([
  [
    'driverLicense',
    'driver license',
    { licenseState: 'TX', licenseNumber: '••78' },
    "Driver's License",
    'TX',
    'ID: ••78',
  ],
  ['passport', 'passport', { passportNumber: '••78' }, 'Passport', 'Passport number', '••78'],
  [
    'phoneNumber',
    'phone number',
    { phoneNumber: '+12025550101' },
    'Phone Number',
    'Phone Number 2',
    '+1 (202) 555-0101',
  ],
  ['ssn', 'ssn', { firstName: 'Ann', ssn: '•••••6789' }, 'SSN', 'Ann', '•••-••-6789'],
  ['emailAddress', 'email', { emailAddress: 'a@b.co' }, 'Email Address', 'Email 2', 'a@b.co'],
  ['medicalId', 'medical id', { medicalID: '••73' }, 'Medical Id', 'Medical Id', '••73'],
  [
    'address',
    'address',
    { address1: '1 Main St', city: 'Austin', state: 'TX' },
    'Address',
    '1 Main St',
    'Austin ,TX',
  ],
  [
    'bankAccount',
    'bank account',
    { accountNumber: '••89' },
    'Bank Accounts',
    'Account number : ••89',
    'Routing number : ',
  ],
])('%s has the same texts under both names', (group, spaced, item, heading, title, subtitle) => {
  for (const name of [group, spaced])
    expect([
      getPageHeading(name),
      getTitle(name, { id, ...item }, 2),
      getSubTitle(name, { id, ...item }),
    ]).toEqual([heading, title, subtitle]);
});

test('a card has a title only under the name of its group, and an unknown kind has no texts', () => {
  const card = { id, accountNumber: '••42', isCreditCard: true };
  expect([getTitle('creditCard', card, 1), getTitle('creditCard', undefined, 1)]).toEqual([
    'Credit Card',
    'Debit Card',
  ]);
  expect(getSubTitle('creditCard', card)).toBe('••42');
  expect(getTitle('credit & debit card', card, 1)).toBe('');
  expect(getSubTitle('credit & debit card', card)).toBe('Credit & Debit Card');
  expect([getPageHeading('creditcard'), getTitle('pet', card, 1), getSubTitle('pet', card)]).toEqual([
    '',
    '',
    '',
  ]);
});

test('the set-up registers the address in the profile if any address is monitored', () => {
  const user = { address1: '1 Main St', city: 'Austin', state: 'TX', zipCode: '78701', email: 'a@b.co' };
  const [address, email] = setUpItems({ address: [{ id }], emailAddress: [{ id }], ssn: null }, user);
  expect(address!.values[0]).toMatchObject({
    text: '1 Main St, Austin, TX 78701',
    data: { param: 'address', zip: '78701', address2: undefined },
  });
  expect(email!.values[0]!.text).toBe('a@b.co');
  const [flat] = setUpItems({ address: [{ id }] }, { ...user, address2: 'Apt 4' });
  expect(flat!.values[0]!.text).toBe('1 Main St, Apt 4, Austin, TX 78701');
  expect(setUpItems({ address: [], emailAddress: null }, user)).toEqual([]);
});
