import { createContext, useContext } from 'react';
import type { PrimaryCard } from '../../operations/feedAnswers';

export type CardSheetName = 'menu' | 'why' | 'liked' | 'disliked' | 'bookmarked';

interface CardHelpers {
  /** Opens a sheet about a card. It takes the place of one that is open. */
  open: (name: CardSheetName, card: PrimaryCard) => void;
  /** Shares a picture of a card. Another one has to wait until that is done. */
  share: (card: PrimaryCard) => void;
}

export const CardHelpersContext = createContext<CardHelpers | undefined>(undefined);

/** What cards leave to the page that they stand on: `CardSheets` gives it. */
export function useCardHelpers(): CardHelpers {
  const helpers = useContext(CardHelpersContext);
  if (!helpers) throw new Error('Cards stand inside of CardSheets');
  return helpers;
}
