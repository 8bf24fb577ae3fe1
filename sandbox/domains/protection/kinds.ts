import { createHash } from 'node:crypto';
import { lookUp } from '../../lookUp';
import type { World } from '../../world';

/** Data that the app sends for monitoring: `param` is its kind, the other fields depend on the kind. */
export type Sent = Record<string, string | null | undefined>;

/** Data to monitor, after it was checked. */
export interface NewItem {
  group: string;
  /** The fields that the app may show. Secret numbers are masked. */
  shown: Record<string, unknown>;
  /** Identifies equal data without storing it in plain text. Never sent to the app. */
  hash: string;
}

interface Kind {
  /** The group in the summary that contains this kind. */
  group: string;
  /** Fields that are sent back to the app in full. */
  open?: string[];
  /**
   * Fields that are sent back masked except for the last four characters. The value is the name in the response, which
   * can differ.
   */
  secret?: Record<string, string>;
}

const kinds: Record<string, Kind> = {
  address: { group: 'address', open: ['address1', 'address2', 'city', 'state', 'zip'] },
  bankaccount: {
    group: 'bankAccount',
    secret: { accountNumber: 'accountNumber', routingNumber: 'routingNumber' },
  },
  creditcard: { group: 'creditCard', secret: { cardNumber: 'accountNumber' } },
  email: { group: 'emailAddress', open: ['emailAddress'] },
  phone: { group: 'phoneNumber', open: ['phoneNumber'] },
  ssn: { group: 'ssn', secret: { ssn: 'ssn' } },
  driverlicense: {
    group: 'driverLicense',
    open: ['licenseState'],
    secret: { licenseNumber: 'licenseNumber' },
  },
  passport: { group: 'passport', secret: { passportNumber: 'passportNumber' } },
  medicalid: { group: 'medicalId', secret: { medicalId: 'medicalID' } },
};

export const groups = Object.values(kinds).map(({ group }) => group);

/** The format of each field. Fields that aren't listed are optional. */
const forms: Record<string, RegExp> = {
  address1: /\S/,
  city: /\S/,
  state: /^[A-Z]{2}$/,
  zip: /^\d{5}(-?\d{4})?$/,
  emailAddress: /^\S+@\S+\.\S+$/,
  phoneNumber: /^\+1\d{10}$/,
  ssn: /^\d{9}$/,
  accountNumber: /^\d{5,17}$/,
  routingNumber: /^\d{9}$/,
  cardNumber: /^\d{13,19}$/,
  licenseNumber: /^[A-Z0-9]{5,20}$/,
  passportNumber: /^[A-Z0-9]{6,9}$/,
  medicalId: /^[A-Z0-9]{5,20}$/,
};

/** The first digits of test numbers for debit cards. All other cards count as credit cards. */
const DEBIT = /^(400005|520082)/;

const hidden = (number: string) => number.slice(-4).padStart(number.length, '•');

const hashOf = (text: string) => createHash('sha256').update(text).digest('hex');

/** Returns `undefined` if the kind is unknown or a field is invalid. */
export function readItem(sent: Sent, world: World): NewItem | undefined {
  const kind = lookUp(kinds, sent.param);
  if (!kind) return undefined;
  const { group, open = [], secret = {} } = kind;
  const values = Object.fromEntries(
    [...open, ...Object.keys(secret)].map((name) => {
      const value = world.reveal(sent[name] ?? '').trim();
      if (name === 'phoneNumber') return [name, world.phone(value)];
      return [name, name in secret ? value.replace(/[ -]/g, '').toUpperCase() : value];
    }),
  );
  if (Object.entries(values).some(([name, value]) => !(forms[name]?.test(value) ?? true))) return undefined;
  const shown: Record<string, unknown> = {};
  for (const name of open) if (values[name]) shown[name] = values[name];
  for (const [name, shownAs] of Object.entries(secret)) shown[shownAs] = hidden(values[name] ?? '');
  if (group === 'creditCard') shown.isCreditCard = !DEBIT.test(values.cardNumber ?? '');
  return { group, shown, hash: hashOf(`${group} ${JSON.stringify(values).toLowerCase()}`) };
}
