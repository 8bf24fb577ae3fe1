import { getFormattedNumber } from '../../../utils/contact';
import type { SecureFieldName } from '../types';

const digits = (text: string, max: number) => text.replace(/\D/g, '').slice(0, max);

/** Groups digits, for example as "123-45-6789". */
const grouped = (sizes: number[], separator: string) => (text: string) => {
  let rest = digits(
    text,
    sizes.reduce((sum, size) => sum + size, 0),
  );
  const parts: string[] = [];
  for (const size of sizes) {
    if (rest) parts.push(rest.slice(0, size));
    rest = rest.slice(size);
  }
  return parts.join(separator);
};

const short = (max: number) => (text: string) => text.slice(0, max);
const number = (max: number) => (text: string) => digits(text, max);
const code = (max: number) => (text: string) => text.toUpperCase().slice(0, max);

/** How each field formats its text while the user types. */
export const formats: Record<SecureFieldName, (text: string) => string> = {
  firstName: short(50),
  middleName: short(50),
  lastName: short(50),
  email: short(100),
  phoneNumber: getFormattedNumber,
  ssn: grouped([3, 2, 4], '-'),
  cardNumber: grouped([4, 4, 4, 4, 3], '-'),
  cardExp: grouped([2, 2], '/'),
  cardCvc: number(4),
  bankAccountNumber: number(12),
  bankRoutingNumber: number(9),
  drivingLicenseNumber: code(9),
  medicalId: code(11),
  passportNumber: code(9),
};
