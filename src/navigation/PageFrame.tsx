import { type ReactNode, Suspense } from 'react';
import { PageWithSheets } from '../components/sheet/SheetHost';
import { TouchPause } from '../components/ui/TouchPause';
import { useInFront } from '../hooks/useInFront';

interface FrameProps {
  children: ReactNode;
  pause?: ReactNode;
}

/** Around a page of the tabs. The pause begins when the page is there, however long its file took. */
export const TabPageFrame = ({ children, pause = <TouchPause /> }: FrameProps) => (
  <Suspense fallback={null}>
    {children}
    {pause}
  </Suspense>
);

/** Begins anew when a page comes back: a double tap on what led back would press what lay beneath. */
const PauseInFront = () => (useInFront() ? <TouchPause /> : null);

/** Around every other page, and around the tabs as a whole: their sheets lie over the tab bar. */
export const PageFrame = ({ children }: FrameProps) => (
  <PageWithSheets>
    <TabPageFrame pause={<PauseInFront />}>{children}</TabPageFrame>
  </PageWithSheets>
);
