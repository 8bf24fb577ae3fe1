import type { DebitCard } from '../../operations/bankResponses';

interface NamedAccount {
  accountName?: string | null;
  mask?: string | null;
}

/** For example "Checking 0123". Some accounts have no name or no digits. */
export const nameOfAccount = ({ accountName, mask }: NamedAccount, between = ' '): string =>
  [accountName || 'Account', mask].filter(Boolean).join(between);

/** For example "Visa 4242", or "card 4242" if the brand is unknown. */
export const nameOfCard = ({ brand, lastFour }: Pick<DebitCard, 'brand' | 'lastFour'>): string =>
  [brand || 'card', lastFour].filter(Boolean).join(' ');
