import type { Translate } from '../../services/Translate';
import { entered } from '../../telemetry/events';

/** Messages by field. Valid fields have none. */
export type FieldErrors = Partial<Record<string, string>>;

/** Errors of the vault or the backend: one text that contains phrases, or a list in which each phrase is an item. */
type ErrorText = string | readonly string[];

type Rule = [field: string, is: string[], contains: string[], variant?: string];

const message = (t: Translate, field: string, variant?: string) =>
  t.do(['error.validation', field, variant].filter(Boolean).join('.'));

const firstMatch = (rules: Rule[], errorText: ErrorText, t: Translate): FieldErrors => {
  const [first = ''] = typeof errorText === 'string' ? [errorText] : errorText;
  const rule = rules.find(
    ([, is, contains]) => is.includes(first) || contains.some((phrase) => errorText.includes(phrase)),
  );
  return rule ? { [rule[0]]: message(t, rule[0], rule[3]) } : {};
};

const person: Rule[] = [
  ['firstName', ['FirstName is Invalid'], ['firstName is not a valid']],
  ['middleName', ['MiddleName is Invalid'], ['middleName is not a valid']],
  ['lastName', ['LastName is Invalid'], ['lastName is not a valid', 'missing: lastName']],
  ['email', ['Email is Invalid'], ['email is not a valid']],
  ['ssn', ['SSN is Invalid'], ['ssn is not a valid']],
];

const identity: Rule[] = [
  ...person,
  ['address1', [], ['missing: address1']],
  ['state', [], ['missing: state'], 'required'],
  ['city', [], ['missing: city']],
  ['zipCode', [], ['missing: zipCode']],
];

const documents: Rule[] = [
  ...person,
  ['medicalId', ['Medical id is Invalid'], ['Field medicalId is not a valid']],
  ['passportNumber', ['Passport number is Invalid'], ['Field passportNumber is not a valid']],
  ['phoneNumber', ['Phone number is Invalid'], ['Field phoneNumber is not a valid']],
  [
    'drivingLicenseNumber',
    ['Driving License number is Invalid'],
    ['Field drivingLicenseNumber is not a valid'],
  ],
  ['bankAccountNumber', ['Bank account number is Invalid'], ['Field bankAccountNumber is not a valid']],
  ['bankRoutingNumber', ['Bank routing number is Invalid'], ['Field bankRoutingNumber is not a valid']],
];

const card: [field: string, phrases: string[]][] = [
  ['cardFirstName', ['firstName is not a valid', 'FirstName is Invalid']],
  ['cardLastName', ['lastName is not a valid', 'LastName is Invalid']],
  ['cardNumber', ['cardNumber is not a valid', 'CARD_NUMBER_VALIDATION_ERROR']],
  ['cardExp', ['cardExp is not a valid', 'EXPIRATION_DATE_VALIDATION_ERROR']],
  ['cardCvc', ['cardCvc is not a valid', 'LENGTH_RANGE_MATCH_VALIDATION_ERROR']],
];

/** The message for the first field of the identity form that the error names. */
export function getKycFormVGSFieldErrors(errorText: ErrorText, t: Translate): FieldErrors {
  const errors = firstMatch(identity, errorText, t);
  if (errors.ssn) entered('(KA) Entered Invalid SSN');
  return errors;
}

/** Messages for all fields of a debit card that the error names. */
export const getDebitCardFormVGSFieldErrors = (errorText: ErrorText, t: Translate): FieldErrors =>
  Object.fromEntries(
    card
      .filter(([, phrases]) => phrases.some((phrase) => errorText.includes(phrase)))
      .map(([field]) => [field, message(t, field)]),
  );

/** Messages for the documents that identity protection monitors. */
export const getIDPVgsFieldErrors = (
  errorText: ErrorText,
  t: Translate,
  documentType: string,
): FieldErrors =>
  ['credit & debit card', 'creditCard'].includes(documentType)
    ? getDebitCardFormVGSFieldErrors(errorText, t)
    : firstMatch(documents, errorText, t);
