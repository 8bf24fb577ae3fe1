import { createContext, type ReactNode, Suspense, useCallback, useContext, useState } from 'react';
import { lazyPart } from '../../hooks/lazyPart';
import type { PrimaryCard } from '../../operations/feedAnswers';
import type { CardSheetProps } from './CardSheet';
import type { ShareCopyProps } from './SharePrimaryCard';

const CardSheet = lazyPart<CardSheetProps>(() => import('./CardSheet'));
const ShareCopy = lazyPart<ShareCopyProps>(() => import('./SharePrimaryCard'));

interface Helpers {
  /** Opens a sheet about a card. It takes the place of one that is open. */
  open: (name: CardSheetProps['name'], card: PrimaryCard) => void;
  /** Shares a picture of a card. Another one has to wait until that is done. */
  share: (card: PrimaryCard) => void;
}

const Context = createContext<Helpers | undefined>(undefined);

export function useCardHelpers(): Helpers {
  const helpers = useContext(Context);
  if (!helpers) throw new Error('Cards stand inside of CardSheets');
  return helpers;
}

let count = 0;

/**
 * Stands around the cards of a page, and holds what any of them may open. A list draws its rows again for other cards:
 * a sheet of a row would go with it.
 */
export function CardSheets({ children }: { children: ReactNode }) {
  const [sheet, setSheet] = useState<CardSheetProps & { id: number }>();
  const [shared, setShared] = useState<PrimaryCard>();
  const open = useCallback<Helpers['open']>((name, card) => {
    count += 1;
    const id = count;
    setSheet({ id, name, card, open, onClosed: () => setSheet((now) => (now?.id === id ? undefined : now)) });
  }, []);
  const [helpers] = useState<Helpers>(() => ({
    open,
    share: (card) => setShared((now) => now ?? card),
  }));
  return (
    <Context value={helpers}>
      {children}
      <Suspense fallback={null}>
        {sheet && <CardSheet key={sheet.id} {...sheet} />}
        {shared && <ShareCopy card={shared} onDone={() => setShared(undefined)} />}
      </Suspense>
    </Context>
  );
}
