import { namesOf, type Receiver, type SendMoneyParams } from '../../domains/payments/receiver';
import type { ResultOf } from '../../operations/graphql';
import type { RecentRecipient } from '../../operations/paymentAnswers';
import type { searchKivoTag } from '../../operations/payments';
import type { PhoneContact } from '../../platform/contacts/types';
import { getValidPhoneNumber } from '../../utils/contact';
import { createSearch } from '../../utils/search';

/** One number may be written in two ways: the first stays. */
function payableNumbers({ phoneNumbers }: PhoneContact) {
  const seen = new Set<string>();
  return phoneNumbers.filter(({ number }) => {
    const valid = getValidPhoneNumber(number);
    return valid && !seen.has(valid) && seen.add(valid);
  });
}

/** Everybody with a number that money can go to, by first name. */
export const payableContacts = (all: readonly PhoneContact[]): Receiver[] =>
  all
    .map((contact) => ({ ...contact, phoneNumbers: payableNumbers(contact) }))
    .filter(({ phoneNumbers }) => phoneNumbers.length)
    .map((contact) => [contact.givenName.toLowerCase(), contact] as const)
    .sort(([a], [b]) => (a < b ? -1 : a > b ? 1 : 0))
    .map(([, contact]) => contact);

/** Forgives a slip of the finger, and no more: of a whole number, two digits. */
const NEARNESS = { names: 0.4, numbers: 0.2 };

const digitsOf = (number: string) => getValidPhoneNumber(number) ?? number.replace(/\D/g, '');

/**
 * Finds people by the name that the list shows, by their middle name or by a number, the closest first. Numbers are
 * compared by their digits, and only with numbers: each search goes through less than half of what is known.
 */
export function searchContacts(all: readonly Receiver[]): (text: string) => Receiver[] {
  const entries = all.map((contact) => {
    const { firstName, lastName } = namesOf(contact);
    const { givenName, middleName, familyName, phoneNumbers = [] } = contact;
    return {
      contact,
      // Android may show the family name first.
      names: [`${firstName} ${lastName}`.trim(), middleName, familyName, givenName].filter(Boolean),
      numbers: phoneNumbers.map(({ number }) => digitsOf(number)),
    };
  });
  const byName = createSearch(entries, ['names'], NEARNESS.names);
  const byNumber = createSearch(entries, ['numbers'], NEARNESS.numbers);
  return (text) => {
    const isNumber = !!getValidPhoneNumber(text) || /^[\d\s()+.-]*\d[\d\s()+.-]*$/.test(text);
    // The country code is part of no entry.
    const digits = digitsOf(text.trim().replace(/^\+1/, ''));
    const found = isNumber ? byNumber(digits) : byName(text.trim());
    return found.map(({ contact }) => contact);
  };
}

type Found = NonNullable<ResultOf<typeof searchKivoTag>['searchKivoTag']>;

/** Somebody found by tag or number, as an entry among the contacts. */
export function foundContact({ success, userDetails }: Found): Receiver | undefined {
  if (!success || !userDetails) return undefined;
  const { id, email, phoneNumber, firstName, lastName, varnHandle } = userDetails;
  const name = [firstName, lastName].filter(Boolean).join(' ');
  return {
    recordID: id ?? '',
    emailAddresses: email ? [{ email, label: 'verified' }] : [],
    phoneNumbers: phoneNumber ? [{ number: phoneNumber, label: 'verified' }] : [],
    displayName: name,
    givenName: name,
    varnHandle,
    isRemoteContact: true,
  };
}

/** What the next page needs to know of a choice. Somebody without a tag is known by the number alone. */
export const paymentTo = (contactInfo: Receiver, number?: string | null): SendMoneyParams => ({
  receiverMode: 'CONTACT',
  contactInfo,
  selectedDestinationPhone: number ?? undefined,
  kivoTag: contactInfo.varnHandle || undefined,
  amount: {},
});

export const paymentToRecent = (recipient: RecentRecipient): SendMoneyParams =>
  paymentTo(recipient, recipient.varnHandle ? undefined : recipient.phoneNumber);
