import type { Open } from '../money/open';
import { pay } from '../money/payments';
import { DAY } from '../time';
import { createPerson, type Person } from './person';

const friends = ['Bram', 'Cyra', 'Emil', 'Flora', 'Odell', 'Ulla'];

/** A dollar or two to each friend, one a day. */
function paysFriends(own: Open, of: (firstName: string) => Open) {
  for (const [index, name] of friends.entries()) {
    const { person } = of(name);
    const { firstName, lastName } = person.detail;
    pay(own, {
      receiverMode: 'CONTACT',
      isPreApproved: true,
      receiver: person,
      name: `${firstName} ${lastName}`,
      cents: 100 + index * 25,
      at: own.now - (index + 1) * DAY,
    });
  }
}

const friend = (name: string, more: Parameters<typeof createPerson>[2] = {}) =>
  createPerson('Was paid by Nora', name, {
    defaultProfileImageId: `default-profile-${name.split(' ')[0]?.toLowerCase()}`,
    ...more,
  });

/** Somebody who pays many, and whom she paid. */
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

/** An address book: everybody who is here, somebody with two numbers, and somebody whom nobody here knows. */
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
