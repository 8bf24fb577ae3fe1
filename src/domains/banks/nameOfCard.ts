import type { DebitCard } from '../../operations/moneyAnswers';

/** "Visa 4242", or "card 4242": the brand of some cards isn't known. */
export const nameOfCard = ({ brand, lastFour }: Pick<DebitCard, 'brand' | 'lastFour'>): string =>
  [brand || 'card', lastFour].filter(Boolean).join(' ');
