/** @jest-environment node */
import { seedPeople } from './people';

test('e-mails, phone numbers and ids are unique', () => {
  const people = seedPeople();
  for (const field of ['email', 'phoneNumber', 'userId'] as const) {
    const values = people.map(({ detail }) => detail[field]);
    expect(values.filter((value, index) => value && values.indexOf(value) !== index)).toEqual([]);
  }
});
