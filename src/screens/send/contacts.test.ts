import { foundContact, payableContacts, paymentTo, paymentToRecent, searchContacts } from './contacts';

const contact = (givenName: string, ...numbers: string[]) => ({
  recordID: givenName,
  givenName,
  middleName: '',
  familyName: '',
  displayName: givenName,
  phoneNumbers: numbers.map((number) => ({ number, label: 'mobile' })),
  emailAddresses: [],
});

const named = (givenName: string, familyName: string, ...numbers: string[]) => ({
  ...contact(givenName, ...numbers),
  familyName,
  displayName: `${givenName} ${familyName}`,
});

test('contacts are listed with each US number once and as it is written, without the user’s own', () => {
  const all = payableContacts(
    [
      contact('yan', '+1 (202) 555-0101', '2025550101', '202-555-0102', '202-555-0170'),
      contact('Short', '555-0101'),
      contact('Eleven', '1 (512) 555-0100', '512.555.0101'),
      contact('London', '+44 7911 123456'),
      contact('Me', '(202) 555-0170'),
      contact('Ann', '2025550101'),
    ],
    '+12025550170',
  );
  expect(
    all.map(({ givenName, phoneNumbers }) => [givenName, phoneNumbers?.map(({ number }) => number)]),
  ).toEqual([
    ['Ann', ['2025550101']],
    ['Eleven', ['1 (512) 555-0100', '512.555.0101']],
    ['yan', ['+1 (202) 555-0101', '202-555-0102']],
  ]);
});

test('contacts are found by the name in the list, and by their number in any format', () => {
  const all = [
    ['Ann', 'Lee', '+1 202 555 0101'],
    ['Ben', 'Ortiz', '+12025550102'],
    ['Benita', 'Oritsky', '(202) 555-0120'],
    ['Hugo', 'Brandt', '(202) 555-0195'],
  ].map(([givenName = '', familyName = '', number = '']) => named(givenName, familyName, number));
  const search = searchContacts(all);
  for (const text of [
    'Ben Ortiz',
    'ben ortis',
    ' Ortiz',
    '(202) 555-0102',
    '202.555.0102',
    '+1 202-555-0102',
    '1 202 555 0102',
  ])
    expect([text, search(text)[0]?.familyName]).toEqual([text, 'Ortiz']);
  expect(search('0195')[0]?.familyName).toBe('Brandt');
  for (const text of ['Zelda', '3125550199']) expect([text, search(text)]).toEqual([text, []]);
});

test('a complete phone number also finds numbers with one other digit, after the equal one', () => {
  const numbers = ['2025550172', '2025550171', '2025550117', '2025550282', '2025551710'];
  const search = searchContacts(numbers.map((number) => contact(number, number)));
  const found = (text: string) => search(text).map(({ givenName }) => givenName);
  expect(found('202-555-0171')).toEqual(['2025550171', '2025550172']);
  // Two digits are swapped, wrong, or moved by one place. These are other people's numbers.
  expect(found('2025550188')).toEqual([]);
  // No number begins with 0, or has eleven digits without the country code.
  for (const text of ['0025550171', '20255501719'])
    expect([text, found(text)]).toEqual([text, ['2025550171']]);
  // While the number is incomplete, it is found anywhere.
  for (const text of ['0172', '1 202 555 017']) expect([text, found(text)[0]]).toEqual([text, '2025550172']);
});

test.each([
  ['ben', ['Ben']],
  ['smith', ['Amy']],
  ['jon', ['John']],
  ['angel', ['Ángel']],
  ['lukasz', ['Łukasz']],
  ['david garcia', ['David']],
  ['davidlee', ['David']],
])('a search for "%s" finds nobody who only shares letters with it', (text, found) => {
  const names = ['Ben Ortiz', 'Enzo Park', 'Xena Boyd', 'Amy Smyth', 'John Doe', 'Ángel Ruiz'];
  const all = [...names, 'Łukasz Nowak', 'David Lee Garcia'].map((name) => {
    const [givenName = '', ...rest] = name.split(' ');
    return named(givenName, rest.join(' '));
  });
  expect(searchContacts(all)(text).map(({ givenName }) => givenName)).toEqual(found);
});

test('a recipient without a tag is paid by phone number', () => {
  const ben = { id: 'b', firstName: 'Ben', lastName: 'Ortiz', phoneNumber: '+12025550102' };
  const userDetails = { ...ben, email: null, middleName: null, varnHandle: null, profileImage: null };
  const found = foundContact({ success: true, varnHandle: null, message: null, userDetails })!;
  expect(paymentTo(found, found.phoneNumbers?.[0]?.number)).toMatchObject({
    receiverMode: 'CONTACT',
    kivoTag: undefined,
    selectedDestinationPhone: '+12025550102',
    contactInfo: { givenName: 'Ben Ortiz', isRemoteContact: true },
  });
  const recent = { name: 'Ben Ortiz', phoneNumber: '+12025550102' };
  expect(paymentToRecent(recent).selectedDestinationPhone).toBe('+12025550102');
  expect(paymentToRecent({ ...recent, varnHandle: 'ben' })).toMatchObject({
    kivoTag: 'ben',
    selectedDestinationPhone: undefined,
  });
});
