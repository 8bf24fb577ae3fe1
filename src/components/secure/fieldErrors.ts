import type { Translate } from '../../services/Translate';
import { entered } from '../../telemetry/events';

/** Messages by field. A field without one is well. */
export type FieldErrors = Partial<Record<string, string>>;

/** One text, or several of which one has to equal the phrase. */
type Answer = string | readonly string[];

type Rule = [field: string, is: string[], contains: string[], variant?: string];

const message = (t: Translate, field: string, variant?: string) =>
  t.do(['error.validation', field, variant].filter(Boolean).join('.'));

const firstMatch = (rules: Rule[], answer: Answer, t: Translate): FieldErrors => {
  const [first = ''] = typeof answer === 'string' ? [answer] : answer;
  const rule = rules.find(
    ([, is, contains]) => is.includes(first) || contains.some((phrase) => answer.includes(phrase)),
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

/** The field of the identity form that an answer of the vault or the backend speaks of; the first one only. */
export function getKycFormVGSFieldErrors(answer: Answer, t: Translate): FieldErrors {
  const errors = firstMatch(identity, answer, t);
  if (errors.ssn) entered('(KA) Entered Invalid SSN');
  return errors;
}

/** All fields of a debit card that an answer speaks of. */
export const getDebitCardFormVGSFieldErrors = (answer: Answer, t: Translate): FieldErrors =>
  Object.fromEntries(
    card
      .filter(([, phrases]) => phrases.some((phrase) => answer.includes(phrase)))
      .map(([field]) => [field, message(t, field)]),
  );

/** The same for the documents that identity protection watches. */
export const getIDPVgsFieldErrors = (answer: Answer, t: Translate, documentType: string): FieldErrors =>
  ['credit & debit card', 'creditCard'].includes(documentType)
    ? getDebitCardFormVGSFieldErrors(answer, t)
    : firstMatch(documents, answer, t);
