import type { Address } from '../../components/secure/addressErrors';
import { trackTextChange } from '../../device/riskSignals';
import { stores } from '../../stores/stores';
import type { KycDetails } from '../../stores/user';

export const addressFields = ['address1', 'address2', 'city', 'state', 'zipCode'] as const;

/** Records from the identity check and from the backend have different names for the same fields. */
export const addressOnRecord = (record: KycDetails | null): Address => ({
  address1: record?.street ?? record?.address1 ?? '',
  address2: record?.address2 ?? '',
  city: record?.city ?? '',
  state: record?.region ?? record?.state ?? '',
  zipCode: record?.postal_code ?? record?.zipCode ?? '',
});

/** Saves the address under the field names of the identity check. */
export function keepAddress({
  address1: street,
  state: region,
  zipCode: postal_code,
  ...rest
}: Address): void {
  const { user } = stores;
  user.setKycDetails({ ...user.kycDetails, ...rest, street, region, postal_code });
}

export const changesOf = (address: Address, before: Partial<Address>): Partial<Address> =>
  Object.fromEntries(
    addressFields.filter((field) => address[field] !== before[field]).map((field) => [field, address[field]]),
  );

const signals: Partial<Record<keyof Address, string>> = { state: 'State', zipCode: 'Zip code' };

/** Fraud checks compare how often each field changes. */
export const trackAddress = (field: keyof Address, text: string): void =>
  trackTextChange(signals[field] ?? field, text);
