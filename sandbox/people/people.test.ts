/** @jest-environment node */
import { seedPeople } from './people';

test('e-mails, phone numbers and ids are unique', () => {
  const people = seedPeople();
  for (const field of ['email', 'phoneNumber', 'userId'] as const) {
    const values = people.map(({ detail }) => detail[field]);
    expect(values.filter((value, index) => value && values.indexOf(value) !== index)).toEqual([]);
  }
});

test('users who haven’t subscribed have no plan, so that they can choose one', () => {
  const details = seedPeople().map(({ detail }) => detail);
  const unsubscribed = details.filter(({ userAccountStatus }) => !userAccountStatus);
  expect(unsubscribed.map(({ firstName }) => firstName)).toEqual(expect.arrayContaining(['Cara', 'Kim']));
  expect(unsubscribed.filter(({ subscriptionPlan }) => subscriptionPlan)).toEqual([]);
});
