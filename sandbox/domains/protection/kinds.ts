import { createHash } from 'node:crypto';
import { lookUp } from '../../lookUp';
import type { World } from '../../world';

/** What the app sends to have something monitored: its kind and the fields of that kind. */
export type Sent = Record<string, string | null | undefined>;

/** What is to be monitored. */
export interface Read {
  group: string;
  /** As the app may read it. */
  shown: Record<string, unknown>;
  /** The same for the same data; it never leaves the sandbox. */
  mark: string;
}

interface Kind {
  /** Where the summary lists it. */
  group: string;
  /** Fields that the app gets to read again. */
  open?: string[];
  /** Fields of which it only gets to read the end, by the names under which it reads them. */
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

/** How a field must look; one that isn't named here may also be missing. */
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

/** The first digits of test cards that draw on a bank account; all others are credit cards. */
const DEBIT = /^(400005|520082)/;

const hidden = (number: string) => number.slice(-4).padStart(number.length, '•');

const markOf = (text: string) => createHash('sha256').update(text).digest('hex');

/** Nothing when the kind is unknown or a field isn't as it must be. */
export function readItem(sent: Sent, world: World): Read | undefined {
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
  return { group, shown, mark: markOf(`${group} ${JSON.stringify(values).toLowerCase()}`) };
}
