import type { CoveredContentProps } from './CoveredContent';

/** Browsers support `aria-modal`. */
export const CoveredContent = ({ children }: CoveredContentProps) => children;
