import { type ReactNode, Suspense } from 'react';
import { PageWithSheets } from '../components/sheet/SheetHost';
import { TouchPause } from '../components/ui/TouchPause';

/** Around a page of the tabs. The pause begins when the page is there, however long its file took. */
export const TabPageFrame = ({ children }: { children: ReactNode }) => (
  <Suspense fallback={null}>
    {children}
    <TouchPause />
  </Suspense>
);

/** Around every other page, and around the tabs as a whole: their sheets lie over the tab bar. */
export const PageFrame = ({ children }: { children: ReactNode }) => (
  <PageWithSheets>
    <TabPageFrame>{children}</TabPageFrame>
  </PageWithSheets>
);
