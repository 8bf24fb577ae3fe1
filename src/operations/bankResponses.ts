import type { CardStatus } from '../constants/enums';

/** Responses about bank accounts and debit cards. Amounts are in dollars. */

export interface DebitCard {
  _id: string;
  linkedAccountId?: string;
  paymentMethodId?: string;
  brand?: string;
  lastFour?: string;
  /** Payment services use this name for `lastFour`. */
  last4?: string;
  cardType?: string;
  imageId?: string;
  /** A `CardStatus` or "not verified". */
  accountLinkStatus?: string;
  isExpired?: boolean;
}

export interface AttachedCard {
  success?: boolean;
  paymentMethodId?: string;
  duplicateCardFound?: boolean;
  /** The linked account of a card that the backend already knows. */
  linkedToAccountId?: string;
  error?: string;
}

export interface CardCheck {
  accountLinkStatus?: CardStatus;
}

export interface PrimaryAccount {
  _id: string;
  accountName?: string | null;
  mask?: string | null;
  accountSubType?: string | null;
  institutionId?: string | null;
  imageId?: string | null;
  updatedAt?: string;
  balances?: { available?: number | null } | null;
}

export interface UserInstitution {
  institution?: { id: string; name?: string };
  /** For "invalid" and "inactive" the user has to act. All other values mean that the connection works. */
  status?: string;
  hasChecking?: boolean;
  /** Identifies the connection when the user renews it. */
  accessToken?: string;
  itemId?: string;
}

export interface LinkProgress {
  /** The backend is still processing a new connection. */
  pendingLink?: boolean;
}

export interface LinkToken {
  linkToken?: string;
}
