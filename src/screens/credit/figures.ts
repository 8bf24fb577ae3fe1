import type { Amount } from '../../operations/creditAnswers';

/** "1250", "$1250" and "-$35" as numbers; what is missing or no number is 0. */
export const numberOf = (value?: Amount | null): number =>
  Number.parseFloat(String(value ?? '').replace(/[$,]/g, '')) || 0;

/** The same without what comes after the point. */
export const wholeNumberOf = (value?: Amount | null): number => Math.trunc(numberOf(value));
