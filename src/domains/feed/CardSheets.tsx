import { type ReactNode, useState } from 'react';
import { LazyBoundary, lazyComponent } from '../../hooks/lazyComponent';
import type { PrimaryCard } from '../../operations/feedResponses';
import { CardHelpersContext, type CardSheetName } from './cardHelpers';
import { FeedListDimmer } from './dimmers';
import type { CardExtrasProps } from './FeedCard';

/** Imported from the same file as the cards: code that two lazy files share would be loaded before the first screen. */
const CardExtras = lazyComponent<CardExtrasProps>(async () => ({
  default: (await import('./FeedCard')).CardExtras,
}));

let count = 0;

/**
 * Wraps the cards of a screen and renders the sheets that they open. If a card rendered its own sheet, the sheet would
 * disappear when the list reuses the card's row while the user scrolls.
 */
export function CardSheets({ children }: { children: ReactNode }) {
  const [sheet, setSheet] = useState<CardExtrasProps['sheet']>();
  const [shared, setShared] = useState<PrimaryCard>();
  const [helpers] = useState(() => ({
    open(name: CardSheetName, card: PrimaryCard) {
      count += 1;
      setSheet({ id: count, name, card });
    },
    share: (card: PrimaryCard) => setShared((now) => now ?? card),
  }));
  return (
    <CardHelpersContext value={helpers}>
      <LazyBoundary fallback={<FeedListDimmer />}>{children}</LazyBoundary>
      {(sheet || shared) && (
        <LazyBoundary fallback={null}>
          <CardExtras
            sheet={sheet}
            shared={shared}
            onSheetClosed={(id) => setSheet((now) => (now?.id === id ? undefined : now))}
            onShared={() => setShared(undefined)}
          />
        </LazyBoundary>
      )}
    </CardHelpersContext>
  );
}
