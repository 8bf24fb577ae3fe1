import { latinDigits } from './digits';

export function formatPhoneNumber<T extends string | null | undefined>(phone: T): T | string {
  const digits = (phone ?? '').replace(/\D/g, '');
  const match = /^(1?)(\d{3})(\d{3})(\d{4})$/.exec(digits);
  return match ? `${match[1] && '+1 '}(${match[2]}) ${match[3]}-${match[4]}` : phone;
}

/** Includes typographic dashes and invisible marks, which copied numbers can contain. */
const SEPARATORS = /[\s()./\u2010-\u2015\u200b-\u200f\u202a-\u202e\u2060-\u2069-]/g;

export const withoutSeparators = (text: string): string => latinDigits(text).replace(SEPARATORS, '');

/**
 * Formats the phone field as NNN-NNN-NNNN while the user types. Pasted and autofilled numbers can start with a country
 * code. "+1" is removed. A number of another country stays as it is, because its first ten digits could be the US number
 * of a stranger.
 */
export function getFormattedNumber(text: string): string {
  const number = withoutSeparators(text);
  if (/^\D*\+(?!1)\d/.test(number)) return text;
  const digits = number
    .replace(/^\D*\+1/, '')
    .replace(/\D/g, '')
    .replace(/^1(?=\d{10}$)/, '');
  return [digits.slice(0, 3), digits.slice(3, 6), digits.slice(6, 10)].filter(Boolean).join('-');
}

/** The ten digits of a US phone number in any usual format. `null` for other countries. */
export function getValidPhoneNumber(text: unknown): string | null {
  if (typeof text !== 'string') return null;
  return /^(?:\+?1)?(\d{10})$/.exec(withoutSeparators(text))?.[1] ?? null;
}

/** The identity service's name for the user. */
export const getUsername = (value: string, isEmail: boolean): string =>
  isEmail ? value : `+1${getValidPhoneNumber(value)}`;

export const formatSSN = (ssn: unknown): string =>
  typeof ssn === 'string' ? `${ssn.slice(0, 3)}-${ssn.slice(3, 5)}-${ssn.slice(5)}` : '';

export const isValidateEmail = (text: string): boolean =>
  /^[\w.+-]+@(?:[a-z\d-]+\.)+[a-z\d]{2,}$/i.test(text);
