import type { Receiver, SendMoneyParams } from '../../domains/payments/receiver';
import type { ResultOf } from '../../operations/graphql';
import type { RecentRecipient } from '../../operations/paymentAnswers';
import type { searchKivoTag } from '../../operations/payments';
import type { PhoneContact } from '../../platform/contacts/types';
import { getValidPhoneNumber } from '../../utils/contact';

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
