import { States } from '../../constants/identity';
import type { Translate } from '../../services/Translate';
import { entered } from '../../telemetry/events';
import type { FieldErrors } from './fieldErrors';

export interface Address {
  address1: string;
  address2: string;
  city: string;
  state: string;
  zipCode: string;
}

const isValidUSZip = (text: string) => /^\d{5}(?:[-\s]*\d{4})?$/.test(text) && text !== '00000';

/** Whether the text can still become a valid ZIP code while the user types. */
export const runningValidationForUSZip = (text: string): boolean => /^\d{0,5}$|^\d{5}-\d{0,4}$/.test(text);

export function getAddressFieldError(
  address: Partial<Address>,
  t: Translate,
  field: Exclude<keyof Address, 'address2'>,
): FieldErrors {
  const value = address[field];
  if (field !== 'state') return value ? {} : { [field]: t.do(`error.validation.${field}`) };
  if (!value) return { state: t.do('error.validation.state.required') };
  return States.includes(value) ? {} : { state: t.do('error.validation.state.invalid') };
}

/** An invalid state is only reported if there is a street as well. */
export function getAddressErrors(address: Partial<Address> | undefined, t: Translate): FieldErrors {
  const values = address ?? {};
  const errors: FieldErrors = {
    ...(!values.state || values.address1 ? getAddressFieldError(values, t, 'state') : {}),
    ...getAddressFieldError(values, t, 'address1'),
    ...getAddressFieldError(values, t, 'city'),
    ...(isValidUSZip(values.zipCode ?? '') ? {} : { zipCode: t.do('error.validation.zipCode') }),
  };
  if (errors.zipCode) entered('(KA) Entered Invalid zip code error on review address screen');
  if (errors.state || errors.address1 || errors.city)
    entered('(KA) Entered Incorrect address on review address screen');
  return errors;
}
