const HIDDEN = '[hidden]';

/** Names of fields, without case and separators, whose values say who somebody is or let somebody in. */
const SECRET = new RegExp(
  [
    'token$|^jwt|password|secret|authorization|^uuid$|deviceid|^cookie',
    '^(kivo)?pin$|otp$|^(entered)?code$|^ssn|socialsecurity',
    'e?mail(address)?$|phone(number)?$|username$|^info$|inputtotokenize',
    '(first|middle|last|full)name$|^dob|dob$|dateofbirth|birthdate',
    '^address|(home|street|billing)address|^street|^apt|^(zip|postal)(code)?$|^city$|^selectedoption$',
    '^(startingpoint|destination|waypoints|l(at|ong)itude)$|location$|^wheredoyouwork$|zipcode$',
    '^nid$|^notes?$|^entered(text|field)$|^feedback$|accountnumber|routingnumber|cardnumber|^cvc$|^cvv$',
  ].join('|'),
);

/** A refusal's code ("DUES_PENDING") is no secret; a code that somebody typed is made of digits. */
const isRefusalCode = (name: string, value: unknown) => name === 'code' && /[A-Z]/.test(String(value));

function isSecret(name: string, value: unknown): boolean {
  const plain = name.replace(/[^a-z]/gi, '').toLowerCase();
  return SECRET.test(plain) && !isRefusalCode(plain, value);
}

/**
 * What a message says of a person: addresses, numbers, tokens. A backend that doesn't know a field of a call repeats all
 * that came with it.
 */
const PERSONAL = /got invalid value.*|\S+@\S+|\beyJ[\w.-]+|\+?\d[\d() -]{5,}\d/gs;
const isMessage = (name: string) => name === 'message' || name === 'error';

/** Of a link to a payment: whoever has it can claim the money. */
const CLAIM = /\bnid=[^&#\s]+/g;

/** A copy of what an event carries, in which nothing personal or secret can be read. */
export function mask<T>(value: T, depth = 0): T {
  if (typeof value === 'string') return value.replace(CLAIM, `nid=${HIDDEN}`) as T;
  if (typeof value !== 'object' || value === null || value instanceof Error || value instanceof Date)
    return value;
  if (depth > 8) return HIDDEN as T;
  if (Array.isArray(value)) return value.map((item) => mask(item, depth + 1)) as T;
  return Object.fromEntries(
    Object.entries(value).map(([name, item]) => [
      name,
      isSecret(name, item) && item !== null && item !== undefined && typeof item !== 'boolean'
        ? HIDDEN
        : typeof item === 'string' && isMessage(name)
          ? item.replace(PERSONAL, HIDDEN)
          : mask(item, depth + 1),
    ]),
  ) as T;
}
