import type { ReactNode } from 'react';
import { PageWithSheets } from '../components/sheet/SheetHost';
import { TouchPause, TouchPauseOnReturn } from '../components/ui/TouchPause';
import { LazyBoundary } from '../hooks/lazyComponent';
import { useInFront } from '../hooks/useInFront';
import { useRestoredFocus } from '../hooks/useRestoredFocus';

interface FrameProps {
  children: ReactNode;
}

/**
 * Wraps the screen of a tab. `TouchPause` is inside `LazyBoundary` so that it starts when the screen's code has loaded.
 */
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

/** Wraps every other screen, and the tabs as a whole so that their sheets cover the tab bar. */
export const PageFrame = ({ children }: FrameProps) => (
  <>
    <PageWithSheets>
      <TabPageFrame>{children}</TabPageFrame>
    </PageWithSheets>
    {/* Above the sheets, because one of them may still be open. */}
    <PauseInFront />
  </>
);
