import type { PrimaryCard } from '../../operations/feedAnswers';

/** Pages can overlap: a new card has moved the others on. */
export function eachOnce(cards: readonly PrimaryCard[]): PrimaryCard[] {
  const ids = new Set<string>();
  return cards.filter(({ _id }) => !ids.has(_id) && ids.add(_id));
}
