/** @jest-environment node */
import { seedPeople } from './people';

test('nobody shares an e-mail, a phone number or an id with somebody else', () => {
  const people = seedPeople();
  for (const field of ['email', 'phoneNumber', 'userId'] as const) {
    const values = people.map(({ detail }) => detail[field]);
    expect(values.filter((value, place) => value && values.indexOf(value) !== place)).toEqual([]);
  }
});
