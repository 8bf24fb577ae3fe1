import type { Open } from '../money/open';
import { pay } from '../money/payments';
import { DAY } from '../time';
import { createPerson, type Person } from './person';

const friends = ['Bram', 'Cyra', 'Emil', 'Flora', 'Odell', 'Ulla'];

/** One small payment a day, each to another user. */
function paysFriends(state: Open, find: (firstName: string) => Open) {
  for (const [index, name] of friends.entries()) {
    const { person } = find(name);
    const { firstName, lastName } = person.detail;
    pay(state, {
      receiverMode: 'CONTACT',
      isPreApproved: true,
      receiver: person,
      name: `${firstName} ${lastName}`,
      cents: 100 + index * 25,
      at: state.now - (index + 1) * DAY,
    });
  }
}

const friend = (name: string, more: Parameters<typeof createPerson>[2] = {}) =>
  createPerson('Was paid by Nora', name, {
    defaultProfileImageId: `default-profile-${name.split(' ')[0]?.toLowerCase()}`,
    ...more,
  });

/** Nora, who has paid several users lately, and the users whom she paid. */
export const sendingPeople = (): Person[] => [
  createPerson('Has paid six people lately', 'Nora Field', { money: { past: paysFriends } }),
  friend('Bram Teller'),
  friend('Cyra Faraday'),
  friend('Emil Novotny', { varnHandle: null }),
  friend('Flora Vandersteenhoven'),
  friend('Odell Gray'),
  friend('Ulla Blom', { defaultProfileImageId: null }),
];

interface Contact {
  name: string;
  email?: string | null;
  phoneNumbers: { number: string; label: string }[];
}

/** An address book for tests: all users, a contact with several numbers, and a contact who isn't a user. */
export const addressBook = (people: readonly Person[]): Contact[] => [
  ...people.map(({ detail }) => ({
    name: [detail.firstName, detail.lastName].filter(Boolean).join(' '),
    email: detail.email,
    phoneNumbers: detail.phoneNumber ? [{ number: detail.phoneNumber, label: 'mobile' }] : [],
  })),
  {
    name: 'Greta Olsen',
    phoneNumbers: [
      { number: '(202) 555-0196', label: 'mobile' },
      { number: '+1 202 555 0196', label: 'the same' },
      { number: '202-555-0197', label: 'work' },
    ],
  },
  { name: 'Hugo Brandt', phoneNumbers: [{ number: '(202) 555-0195', label: 'home' }] },
];
