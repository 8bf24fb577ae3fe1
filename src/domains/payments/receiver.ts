import { pictureAddress } from '../../components/image/pictureAddress';
import type { ReceiverMode, RecentRecipient } from '../../operations/paymentAnswers';
import type { PhoneContact } from '../../platform/contacts/types';
import { appPlatform } from '../../platform/device';
import type { PaymentTag } from './paymentPurposeTags';

/** Whom money goes to: out of the phone's contacts, found here by tag or number, or paid before. */
export interface Receiver extends Partial<PhoneContact>, RecentRecipient {
  isRemoteContact?: true;
}

/** In dollars. The total may be known before the contact is; only the older pages know the parts as well. */
export type PaymentAmount = Partial<
  Record<'amountKivo' | 'amountBrella' | 'amountOther' | 'totalAmountToBeSent', number | string>
>;

/** A payment being prepared, from page to page. */
export interface SendMoneyParams {
  receiverMode: ReceiverMode;
  contactInfo?: Receiver;
  /** As it was picked. */
  selectedDestinationPhone?: string | null;
  /** Without the "@". */
  kivoTag?: string | null;
  note?: string;
  amount?: PaymentAmount;
  reason?: PaymentTag;
  isPreApproved?: boolean;
}

/** Android writes a contact's whole name, iPhones its parts. */
export const namesOf = ({ displayName, givenName, familyName }: Receiver) =>
  appPlatform === 'android'
    ? { firstName: displayName?.trim() ?? '', lastName: '' }
    : { firstName: givenName?.trim() ?? '', lastName: familyName?.trim() ?? '' };

export const pictureOf = ({ profileImage, defaultProfileImageId: id }: Receiver): string | undefined =>
  profileImage?.medium ?? (id ? pictureAddress(`kivo-app/images/${id}`) : undefined);
