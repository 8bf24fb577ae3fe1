import type { Amount } from '../../operations/creditResponses';

/** Reads amounts such as "1250", "$1250" and "-$35". Missing and unreadable ones are 0. */
export const numberOf = (value?: Amount | null): number =>
  Number.parseFloat(String(value ?? '').replace(/[$,]/g, '')) || 0;

/** Like `numberOf`, but without the decimals. */
export const wholeNumberOf = (value?: Amount | null): number => Math.trunc(numberOf(value));
