import { type ReactNode, useState } from 'react';
import { LazyBoundary, lazyComponent } from '../../hooks/lazyComponent';
import type { PrimaryCard } from '../../operations/feedAnswers';
import { CardHelpersContext, type CardSheetName } from './cardHelpers';
import { FeedListDimmer } from './dimmers';
import type { CardExtrasProps } from './FeedCard';

/** In one file with the cards: what two files share comes to everybody, before the first page. */
const CardExtras = lazyComponent<CardExtrasProps>(async () => ({
  default: (await import('./FeedCard')).CardExtras,
}));

let count = 0;

/**
 * Stands around the cards of a page, and holds what any of them may open. A list draws its rows again for other cards:
 * a sheet of a row would go with it.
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
