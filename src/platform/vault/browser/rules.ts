import { getValidPhoneNumber } from '../../../utils/contact';
import type { SecureFieldName } from '../types';

export const digits = (text: string) => text.replace(/\D/g, '');
const isName = (text: string) => /^[\p{L}][\p{L}\p{M}' .’-]*$/u.test(text);

/** Whether an expiry date ("MM/YY") is valid. A card is valid until the end of its month. */
function isAhead(text: string): boolean {
  const [, month = '', year = ''] = /^(\d\d)\/(\d\d)$/.exec(text) ?? [];
  const now = new Date();
  const isMonth = Number(month) >= 1 && Number(month) <= 12;
  return isMonth && (2000 + Number(year)) * 12 + Number(month) > now.getFullYear() * 12 + now.getMonth();
}

/** Checks the length and the check digit (Luhn). */
function isCardNumber(text: string): boolean {
  const numbers = [...digits(text)].reverse().map(Number);
  const sum = numbers.reduce((total, n, at) => total + (at % 2 ? (n * 2 > 9 ? n * 2 - 9 : n * 2) : n), 0);
  return numbers.length >= 13 && numbers.length <= 19 && sum % 10 === 0;
}

/** Valid numbers never start with 000, 666 or 9, and no group is all zeros. */
const isSsn = (text: string) => /^(?!000|666|9)\d{3}(?!00)\d{2}(?!0000)\d{4}$/.test(digits(text));

export const rules: Record<SecureFieldName, (text: string) => boolean> = {
  firstName: isName,
  middleName: isName,
  lastName: isName,
  email: (text) => /^[^\s@]+@[^\s@]+\.[^\s@]{2,}$/.test(text),
  phoneNumber: (text) => getValidPhoneNumber(text) !== null,
  ssn: isSsn,
  cardNumber: isCardNumber,
  cardExp: isAhead,
  cardCvc: (text) => /^\d{3,4}$/.test(text),
  bankAccountNumber: (text) => /^\d{12}$/.test(text),
  bankRoutingNumber: (text) => /^\d{9}$/.test(text),
  drivingLicenseNumber: (text) => /^[a-z\d]{9}$/i.test(text),
  medicalId: (text) => /^[a-z\d]{11}$/i.test(text),
  passportNumber: (text) => /^[a-z\d]{9}$/i.test(text),
};
