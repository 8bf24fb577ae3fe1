import type { ReactNode } from 'react';

export interface PageMessage {
  /** Usually JSON. */
  text: string;
  /**
   * The origin of the page that sent the message, which may have been opened from another one. Empty if it has none.
   */
  origin: string;
}

export interface WebPageProps {
  url: string;
  /** The page's name for screen readers. */
  label: string;
  /** Called with each address that the page opens, including the first one and navigation without loading. */
  onMoved?: (address: string) => void;
  onMessage?: (message: PageMessage) => void;
}

export interface WebFrameProps extends WebPageProps {
  /** Renders the replacement for a page that couldn't be loaded. */
  renderFailed: (reload: () => void) => ReactNode;
}
