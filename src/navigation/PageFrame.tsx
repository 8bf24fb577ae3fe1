import type { ReactNode } from 'react';
import { PageWithSheets } from '../components/sheet/SheetHost';
import { TouchPause, TouchPauseOnReturn } from '../components/ui/TouchPause';
import { LazyBoundary } from '../hooks/lazyComponent';
import { useInFront } from '../hooks/useInFront';
import { useRestoredFocus } from '../hooks/useRestoredFocus';

interface FrameProps {
  children: ReactNode;
}

/** Around a page of the tabs. The pause begins when the page is there, however long its file took. */
export const TabPageFrame = ({ children }: FrameProps) => (
  <LazyBoundary>
    {children}
    <TouchPause />
  </LazyBoundary>
);

function PauseInFront() {
  useRestoredFocus();
  return useInFront() ? <TouchPauseOnReturn /> : null;
}

/** Around every other page, and around the tabs as a whole: their sheets lie over the tab bar. */
export const PageFrame = ({ children }: FrameProps) => (
  <>
    <PageWithSheets>
      <TabPageFrame>{children}</TabPageFrame>
    </PageWithSheets>
    {/* Over the sheets as well: one may have stayed open. */}
    <PauseInFront />
  </>
);
