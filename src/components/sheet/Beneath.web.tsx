import type { BeneathProps } from './Beneath';

/** Browsers go by `aria-modal`. */
export const Beneath = ({ children }: BeneathProps) => children;
