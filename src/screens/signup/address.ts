import type { Address } from '../../components/secure/addressErrors';
import { trackTextChange } from '../../device/riskSignals';
import { stores } from '../../stores/stores';
import type { KycDetails } from '../../stores/user';

export const addressFields = ['address1', 'address2', 'city', 'state', 'zipCode'] as const;

/** The address on record, whichever names its source gave the fields. */
export const addressOnRecord = (record: KycDetails | null): Address => ({
  address1: record?.street ?? record?.address1 ?? '',
  address2: record?.address2 ?? '',
  city: record?.city ?? '',
  state: record?.region ?? record?.state ?? '',
  zipCode: record?.postal_code ?? record?.zipCode ?? '',
});

/** Keeps an address under the names by which a record of somebody's identity knows its parts. */
export function keepAddress({
  address1: street,
  state: region,
  zipCode: postal_code,
  ...rest
}: Address): void {
  const { user } = stores;
  user.setKycDetails({ ...user.kycDetails, ...rest, street, region, postal_code });
}

/** Only what differs is saved. */
export const changesOf = (address: Address, before: Partial<Address>): Partial<Address> =>
  Object.fromEntries(
    addressFields.filter((field) => address[field] !== before[field]).map((field) => [field, address[field]]),
  );

const signals: Partial<Record<keyof Address, string>> = { state: 'State', zipCode: 'Zip code' };

/** The way in which somebody types an address tells whether it is theirs. */
export const trackAddress = (field: keyof Address, text: string): void =>
  trackTextChange(signals[field] ?? field, text);
