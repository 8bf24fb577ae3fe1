import type { BeneathProps } from './Beneath';

/** Browsers support `aria-modal`. */
export const Beneath = ({ children }: BeneathProps) => children;
