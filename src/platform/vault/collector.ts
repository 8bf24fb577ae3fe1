import { config } from '../../config/config';
import { within } from '../../utils/within';
import type { Aliases, Collected, FormCollector, SecureFieldName } from './types';

const TRIES = 3;
const ANSWER_MS = 30_000;
const GATEWAY_ERRORS = [502, 504];

const digits = (text: string) => text.replace(/\D/g, '');
const isName = (text: string) => /^[\p{L}][\p{L}\p{M}' .’-]*$/u.test(text);

/** Two digits a month, then the year; a card is good until its month is over. */
function isAhead(text: string): boolean {
  const [, month = '', year = ''] = /^(\d\d)\/(\d\d)$/.exec(text) ?? [];
  const now = new Date();
  const isMonth = Number(month) >= 1 && Number(month) <= 12;
  return isMonth && (2000 + Number(year)) * 12 + Number(month) > now.getFullYear() * 12 + now.getMonth();
}

/** The check digit of card numbers. */
function isCardNumber(text: string): boolean {
  const numbers = [...digits(text)].reverse().map(Number);
  const sum = numbers.reduce((total, n, at) => total + (at % 2 ? (n * 2 > 9 ? n * 2 - 9 : n * 2) : n), 0);
  return numbers.length >= 13 && numbers.length <= 19 && sum % 10 === 0;
}

/** No number begins with 000, 666 or 9, and no group is all zeros. */
const isSsn = (text: string) => /^(?!000|666|9)\d{3}(?!00)\d{2}(?!0000)\d{4}$/.test(digits(text));

const rules: Record<SecureFieldName, (text: string) => boolean> = {
  firstName: isName,
  middleName: isName,
  lastName: isName,
  email: (text) => /^[^\s@]+@[^\s@]+\.[^\s@]{2,}$/.test(text),
  phoneNumber: (text) => digits(text).length === 10,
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

const spoken: Partial<Record<SecureFieldName, (text: string) => string>> = {
  ssn: digits,
  phoneNumber: digits,
  cardNumber: digits,
  email: (text) => text.toLowerCase(),
};

const clean = (name: SecureFieldName, text: string) => spoken[name]?.(text) ?? text;

/**
 * Keeps what is typed into the secure fields of one form and sends it straight to the vault. Screens only ever get
 * the aliases.
 */
export class Collector implements FormCollector {
  private fields = new Map<SecureFieldName, { text: string; isRequired: boolean }>();

  register(name: SecureFieldName, isRequired: boolean): () => void {
    const field = { text: '', isRequired };
    this.fields.set(name, field);
    return () => {
      if (this.fields.get(name) === field) this.fields.delete(name);
    };
  }

  type(name: SecureFieldName, text: string): void {
    const field = this.fields.get(name);
    if (field) field.text = text.trim();
  }

  close(): void {
    this.fields.clear();
  }

  /** Sends every field of the form, also those on pages that are not in view. */
  async submit(): Promise<Collected> {
    const fields = [...this.fields];
    const wrong = fields.filter(([name, { text, isRequired }]) => (text ? !rules[name](text) : isRequired));
    if (wrong.length) {
      return { invalid: `Code: 1001 ${wrong.map(([name]) => `Field ${name} is not a valid`).join('; ')}` };
    }
    const body = JSON.stringify(
      Object.fromEntries(fields.map(([name, { text }]) => [name, clean(name, text)])),
    );
    for (let left = TRIES; left > 0; left--) {
      const answer = await within(ANSWER_MS, () =>
        fetch(`${config.vaultUrl}/vault/collect`, {
          method: 'POST',
          headers: { 'Content-Type': 'application/json' },
          body,
        }),
      );
      if (answer?.ok) return answer.json().then((aliases: Aliases) => ({ aliases }), failed);
      if (!answer || !GATEWAY_ERRORS.includes(answer.status)) break;
    }
    return failed();
  }
}

const failed = () => ({ hasFailed: true }) as const;
