import { pictureAddress } from '../../components/image/pictureAddress';
import type { ReceiverMode, RecentRecipient } from '../../operations/paymentResponses';
import type { PhoneContact } from '../../platform/contacts/types';
import { appPlatform } from '../../platform/device';
import type { PaymentTag } from './paymentPurposeTags';

/**
 * The recipient of a payment: a contact of the phone, a user found by tag or number, or a recipient of earlier
 * payments.
 */
export interface Receiver extends Partial<PhoneContact>, RecentRecipient {
  isRemoteContact?: true;
}

/** In dollars. Only the older screens set the parts, the others set the total alone. */
export type PaymentAmount = Partial<
  Record<'amountKivo' | 'amountBrella' | 'amountOther' | 'totalAmountToBeSent', number | string>
>;

/** A payment that the user is entering. Each screen passes it to the next one. */
export interface SendMoneyParams {
  receiverMode: ReceiverMode;
  contactInfo?: Receiver;
  /** As the user selected it, which isn't always in the backend's format. */
  selectedDestinationPhone?: string | null;
  /** Without the "@". */
  kivoTag?: string | null;
  note?: string;
  amount?: PaymentAmount;
  reason?: PaymentTag;
  isPreApproved?: boolean;
}

/** Contacts have a full name on Android, and separate names on iOS. */
export const namesOf = ({ displayName, givenName, familyName }: Receiver) =>
  appPlatform === 'android'
    ? { firstName: displayName?.trim() ?? '', lastName: '' }
    : { firstName: givenName?.trim() ?? '', lastName: familyName?.trim() ?? '' };

export const pictureOf = ({ profileImage, defaultProfileImageId: id }: Receiver): string | undefined =>
  profileImage?.medium ?? (id ? pictureAddress(`kivo-app/images/${id}`) : undefined);
