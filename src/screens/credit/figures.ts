import type { Amount } from '../../operations/creditAnswers';
import { formatAmount, numberWithCommas } from '../../utils/money';

/** "1250", "$1250" and "-$35" as numbers; what is missing or no number is 0. */
export const numberOf = (value?: Amount | null): number =>
  Number.parseFloat(String(value ?? '').replace(/[$,]/g, '')) || 0;

/** The same without what comes after the point. */
export const wholeNumberOf = (value?: Amount | null): number => Math.trunc(numberOf(value));

/** "-$35", "$1,250", "$24,850.10". */
export const inDollars = (amount: number): string =>
  `${amount < 0 ? '-' : ''}$${numberWithCommas(formatAmount(Math.abs(amount)))}`;
