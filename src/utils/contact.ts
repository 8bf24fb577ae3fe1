export function formatPhoneNumber<T extends string | null | undefined>(phone: T): T | string {
  const digits = (phone ?? '').replace(/\D/g, '');
  const match = /^(1?)(\d{3})(\d{3})(\d{4})$/.exec(digits);
  return match ? `${match[1] && '+1 '}(${match[2]}) ${match[3]}-${match[4]}` : phone;
}

/**
 * Formats the phone field as NNN-NNN-NNNN while the user types. Pasted and autofilled numbers can start with the
 * country code, which is removed.
 */
export function getFormattedNumber(text: string): string {
  const digits = text.replace(/\D/g, '').replace(/^1(?=\d{10}$)/, '');
  return [digits.slice(0, 3), digits.slice(3, 6), digits.slice(6, 10)].filter(Boolean).join('-');
}

/** Includes typographic dashes and invisible direction marks, which copied numbers can contain. */
const SEPARATORS = /[\s()./\u2010-\u2015\u200e\u200f\u202a-\u202e-]/g;

/** The ten digits of a US phone number in any usual format. `null` for other countries. */
export function getValidPhoneNumber(text: unknown): string | null {
  if (typeof text !== 'string') return null;
  return /^(?:\+?1)?(\d{10})$/.exec(text.replace(SEPARATORS, ''))?.[1] ?? null;
}

/** The identity service's name for the user. */
export const getUsername = (value: string, isEmail: boolean): string =>
  isEmail ? value : `+1${getValidPhoneNumber(value)}`;

export const formatSSN = (ssn: unknown): string =>
  typeof ssn === 'string' ? `${ssn.slice(0, 3)}-${ssn.slice(3, 5)}-${ssn.slice(5)}` : '';

export const isValidateEmail = (text: string): boolean =>
  /^[\w.+-]+@(?:[a-z\d-]+\.)+[a-z\d]{2,}$/i.test(text);
