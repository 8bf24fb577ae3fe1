import { roundOff } from '../../utils/money';

type Amount = number | string | null | undefined;

/** Thousands commas are fine. What is no number isn't given. */
function dollars(value: Amount): number {
  const number = Number(String(value ?? '').replaceAll(',', ''));
  return Number.isFinite(number) ? number : 0;
}

/** An amount to the cent, without its sign. */
export const toTheCent = (value: Amount): string => roundOff(dollars(value)).toFixed(2);

/** An amount without its sign: whole dollars plain, anything else to the cent. */
export const formatAmount = (value: Amount): string =>
  Number.isInteger(dollars(value)) ? String(dollars(value)) : toTheCent(value);
