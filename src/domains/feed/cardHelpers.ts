import { createContext, useContext } from 'react';
import type { PrimaryCard } from '../../operations/feedResponses';

export type CardSheetName = 'menu' | 'why' | 'liked' | 'disliked' | 'bookmarked';

interface CardHelpers {
  /** Opens a sheet about a card and closes the one that is open. */
  open: (name: CardSheetName, card: PrimaryCard) => void;
  /** Shares a picture of a card. Ignored while another card is being shared. */
  share: (card: PrimaryCard) => void;
}

export const CardHelpersContext = createContext<CardHelpers | undefined>(undefined);

/** What the cards of a screen need from `CardSheets`, which has to be around them. */
export function useCardHelpers(): CardHelpers {
  const helpers = useContext(CardHelpersContext);
  if (!helpers) throw new Error('Cards have to be inside of CardSheets');
  return helpers;
}
