import { namesOf, type Receiver, type SendMoneyParams } from '../../domains/payments/receiver';
import type { ResultOf } from '../../operations/graphql';
import type { RecentRecipient } from '../../operations/paymentResponses';
import type { searchKivoTag } from '../../operations/payments';
import type { PhoneContact } from '../../platform/contacts/types';
import { getValidPhoneNumber } from '../../utils/contact';
import { latinDigits } from '../../utils/digits';
import { createSearch, matches } from '../../utils/search';

/** If a number is written in two ways, the first one stays. Users can't pay themselves, so their own is left out. */
function payableNumbers({ phoneNumbers }: PhoneContact, ownNumber: unknown) {
  const seen = new Set([getValidPhoneNumber(ownNumber)]);
  return phoneNumbers.filter(({ number }) => {
    const valid = getValidPhoneNumber(number);
    return valid && !seen.has(valid) && seen.add(valid);
  });
}

/** Contacts with a number that can receive money, sorted by first name. */
export const payableContacts = (all: readonly PhoneContact[], ownNumber?: string | null): Receiver[] =>
  all
    .map((contact) => ({ ...contact, phoneNumbers: payableNumbers(contact, ownNumber) }))
    .filter(({ phoneNumbers }) => phoneNumbers.length)
    .map((contact) => [contact.givenName.toLowerCase(), contact] as const)
    .sort(([a], [b]) => (a < b ? -1 : a > b ? 1 : 0))
    .map(([, contact]) => contact);

/** How many typing errors the search accepts in names and in parts of phone numbers. */
const TOLERANCE = { names: 0.4, numbers: 0.2 };
/**
 * A complete number, perhaps with more digits by mistake. Ten digits that begin with 1 are a country code and an
 * incomplete number.
 */
const COMPLETE_NUMBER = /^[^1]\d{9}/;

const digitsOf = (number: string) => getValidPhoneNumber(number) ?? number.replace(/\D/g, '');

/** The number of digits that differ, place by place. */
const countWrongDigits = (typed: string, number: string) =>
  [...typed].filter((digit, index) => digit !== number[index]).length;

/**
 * Finds a complete phone number, also with one wrong digit. The fuzzy search would accept more errors, and show contacts
 * for a number that nobody has. Users could pay one of them by mistake.
 */
function withNumber<T extends { numbers: string[] }>(entries: readonly T[], typed: string): T[] {
  const errorsIn = ({ numbers }: T) => Math.min(...numbers.map((number) => countWrongDigits(typed, number)));
  return [0, 1].flatMap((errors) => entries.filter((entry) => errorsIn(entry) === errors));
}

/** In lower case and without accents, which many people leave out when they search. */
const plain = (text: string) =>
  text
    .normalize('NFD')
    .replace(/[\u0300-\u036f]/g, '')
    .toLowerCase()
    .replaceAll('ł', 'l')
    .replaceAll('ø', 'o')
    .replaceAll('đ', 'd');

const wordsOf = (text: string) => text.split(/[\s-]+/);

/**
 * Whether the name contains the text, or has for each word of it one that begins in a similar way and with the same
 * letter. So "smith" finds Amy Smyth, but "ben" doesn't find Xena Boyd, whom users could tap by mistake.
 */
function isSimilar(name: string, text: string): boolean {
  if (name.includes(text)) return true;
  const words = wordsOf(name);
  return wordsOf(text).every((part) =>
    words.some((word, index) => {
      // One letter more than in the text, in case the user has left one out. "Maryann" continues in the next word.
      const beginning = words
        .slice(index)
        .join(' ')
        .slice(0, part.length + 1);
      return word[0] === part[0] && matches(part, beginning, TOLERANCE.names);
    }),
  );
}

/**
 * Finds contacts by the name in the list, the middle name or a phone number, the best match first. Numbers are compared
 * by their digits, and only with other numbers: so each search goes through less than half of the data.
 */
export function searchContacts(all: readonly Receiver[]): (text: string) => Receiver[] {
  const entries = all.map((contact) => {
    const { firstName, lastName } = namesOf(contact);
    const { givenName, middleName, familyName, phoneNumbers = [] } = contact;
    return {
      contact,
      // On Android the displayed name may begin with the family name.
      names: [`${firstName} ${lastName}`.trim(), middleName, familyName, givenName]
        .map((name) => plain(name ?? ''))
        .filter(Boolean),
      numbers: phoneNumbers.map(({ number }) => digitsOf(number)),
    };
  });
  const byName = createSearch(entries, ['names'], TOLERANCE.names);
  const byPartOfNumber = createSearch(entries, ['numbers'], TOLERANCE.numbers);
  const byNumber = (digits: string) =>
    COMPLETE_NUMBER.test(digits) ? withNumber(entries, digits) : byPartOfNumber(digits);
  return (typed) => {
    const text = latinDigits(typed).trim();
    const isNumber = !!getValidPhoneNumber(text) || /^[\d\s()+.-]*\d[\d\s()+.-]*$/.test(text);
    // The entries have no country code.
    const digits = digitsOf(text.replace(/^\+1/, ''));
    const name = plain(text.replace(/^@/, ''));
    const found = isNumber
      ? byNumber(digits)
      : byName(name).filter(({ names }) => names.some((one) => isSimilar(one, name)));
    return found.map(({ contact }) => contact);
  };
}

type Found = NonNullable<ResultOf<typeof searchKivoTag>['searchKivoTag']>;

/** Converts a user whom the backend has found by tag or phone number to a contact. */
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

/** The parameters of the next screen. A recipient without a tag is paid by phone number. */
export const paymentTo = (contactInfo: Receiver, number?: string | null): SendMoneyParams => ({
  receiverMode: 'CONTACT',
  contactInfo,
  selectedDestinationPhone: number ?? undefined,
  kivoTag: contactInfo.varnHandle || undefined,
  amount: {},
});

export const paymentToRecent = (recipient: RecentRecipient): SendMoneyParams =>
  paymentTo(recipient, recipient.varnHandle ? undefined : recipient.phoneNumber);
