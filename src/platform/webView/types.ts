import type { ReactNode } from 'react';

export interface PageMessage {
  /** As the page has written it; most write JSON. */
  text: string;
  /** Of the page that wrote it, which may be another than the one that was opened. Empty when it has none. */
  origin: string;
}

export interface WebPageProps {
  url: string;
  /** What the page is, for those who don't see it. */
  label: string;
  /** Hears of each address that the page moves to, the first one too, also when nothing is loaded for it. */
  onMoved?: (address: string) => void;
  onMessage?: (message: PageMessage) => void;
}

export interface WebFrameProps extends WebPageProps {
  /** What stands in place of a page that didn't load. */
  renderFailed: (reload: () => void) => ReactNode;
}
