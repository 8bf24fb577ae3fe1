/** Thousands commas in the whole-number part. */
export function numberWithCommas(value: number | string): string {
  const [whole = '', ...decimals] = String(value).split('.');
  return [whole.replace(/\B(?=(\d{3})+(?!\d))/g, ','), ...decimals].join('.');
}

export const currencyFormattedUS = (value?: number | string | null): string =>
  value === undefined || value === null || value === '' ? '0' : numberWithCommas(value);

/** "$1,234.50", with a sign where there is one to show. */
export function currencyFormatted(
  amount: Amount,
  forceMinus = false,
  showPlus = false,
  noSign = false,
  decimals = 2,
): string {
  const number = dollars(amount);
  const sign = forceMinus || number < 0 ? '-' : showPlus ? '+' : '';
  return `${noSign ? '' : sign}$${currencyFormattedUS(Math.abs(number).toFixed(decimals))}`;
}

/** The same for an amount that may not be known: nobody is told $0 then. */
export const amountIfKnown = (amount?: number | null): string =>
  typeof amount === 'number' ? currencyFormatted(amount) : '--';

export const money = (value?: number | string | null): string =>
  Number.parseFloat(String(value || 0)).toFixed(2);

export const roundOff = (n: number): number => Math.round((n + Number.EPSILON) * 100) / 100;

/** Cents as plain dollars, without added zeros: "12.5". */
export const fromCents = (cents: number): string => String(cents / 100);

/** "1.5K" and "2.5M"; smaller ones in full. */
export function numFormatter(n: number, wholeNumber = false): string {
  const short = (value: number, unit: string) => `${value.toFixed(1).replace(/\.0$/, '')}${unit}`;
  if (n >= 1_000_000) return short(n / 1_000_000, 'M');
  if (n > 999) return short(n / 1000, 'K');
  return wholeNumber ? String(Math.round(n)) : formatAmount(n);
}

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

/** "$1,234" and "-$12.50": cents where there are some. For all amounts that aren't always shown to the cent. */
export const inDollars = (value: Amount): string =>
  `${dollars(value) < 0 ? '-' : ''}$${numberWithCommas(formatAmount(Math.abs(dollars(value))))}`;

/** Whole cents, to count and compare with: 0.1 + 0.2 dollars are more than 0.3. */
export const toCents = (value: Amount): number => Math.round(dollars(value) * 100);

/** "$1,235" */
export const inWholeDollars = (amount: number): string => currencyFormatted(amount, false, false, false, 0);

/** An amount as it is typed: dollars, then at most two digits of cents. */
export const isAmountText = (text: string): boolean => /^(\d+(\.\d{0,2})?)?$/.test(text);

/** The same for fields that take an amount which begins with its point, too. */
export const isDecimalText = (text: string): boolean => /^\d*\.?\d{0,2}$/.test(text);
