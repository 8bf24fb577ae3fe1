import type { DebitCard } from '../../operations/moneyAnswers';

interface NamedAccount {
  accountName?: string | null;
  mask?: string | null;
}

/** "Checking 0123". Banks don't tell both of every account. */
export const nameOfAccount = ({ accountName, mask }: NamedAccount, between = ' '): string =>
  [accountName || 'Account', mask].filter(Boolean).join(between);

/** "Visa 4242", or "card 4242": the brand of some cards isn't known. */
export const nameOfCard = ({ brand, lastFour }: Pick<DebitCard, 'brand' | 'lastFour'>): string =>
  [brand || 'card', lastFour].filter(Boolean).join(' ');
