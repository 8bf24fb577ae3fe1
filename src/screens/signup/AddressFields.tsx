import { useState } from 'react';
import { initGooglePlaces } from '../../components/places/initGooglePlaces';
import {
  type Address,
  getAddressErrors,
  getAddressFieldError,
  runningValidationForUSZip,
} from '../../components/secure/addressErrors';
import type { FieldErrors } from '../../components/secure/fieldErrors';
import { Stack } from '../../components/ui/Stack';
import { TextField } from '../../components/ui/TextField';
import { trackTextChange } from '../../device/riskSignals';
import { useServices } from '../../services/useServices';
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

export function useAddress(opening: Address) {
  const { t } = useServices();
  const [address, setAddress] = useState(opening);
  const [errors, setErrors] = useState<FieldErrors>({});

  function replace(next: Address) {
    setAddress(next);
    const found = getAddressErrors(next, t);
    setErrors(found);
    return Object.keys(found).length === 0;
  }
  return {
    address,
    errors,
    change(field: keyof Address, text: string) {
      const next = { ...address, [field]: text };
      setAddress(next);
      if (field === 'state' && text.length === 2) setErrors(getAddressFieldError(next, t, 'state'));
    },
    async pick() {
      const { success, ...picked } = await initGooglePlaces();
      if (success) replace(picked as Address);
    },
    /** Checks the whole address and marks what is wrong. */
    isComplete: () => replace(address),
  };
}

interface AddressFieldsProps {
  form: ReturnType<typeof useAddress>;
  labels: { address1: string; address2: string };
  /** Whether the ZIP code takes any text, which is then checked with the whole address. */
  isZipFree?: boolean;
  /** A field was changed or left. */
  report: (field: keyof Address) => void;
}

const upperCase = (text: string) => text.slice(0, 2).toUpperCase().replace(/\s/g, '');

/** The five fields of a US address. The first one looks the address up. */
export function AddressFields({ form, labels, isZipFree, report }: AddressFieldsProps) {
  const { address, errors, change, pick } = form;

  const type = (field: keyof Address, key: string, text: string, typed = text) => {
    trackTextChange(key, typed);
    report(field);
    change(field, text);
  };
  return (
    <>
      <TextField
        label={labels.address1}
        value={address.address1}
        errorMessage={errors.address1}
        onFocus={pick}
        onBlur={() => report('address1')}
        onChangeText={(text) => {
          trackTextChange('address1', text);
          change('address1', text);
          if (!text) pick();
        }}
        autoComplete="off"
      />
      <TextField
        label={labels.address2}
        value={address.address2}
        onChangeText={(text) => type('address2', 'address2', text)}
        autoComplete="off"
      />
      <TextField
        label="City"
        value={address.city}
        errorMessage={errors.city}
        onChangeText={(text) => type('city', 'city', text)}
      />
      <Stack row gap="s4">
        <Stack fill>
          <TextField
            label="State"
            value={address.state}
            errorMessage={errors.state}
            onChangeText={(text) => type('state', 'State', upperCase(text), text)}
            autoCapitalize="characters"
            autoCorrect={false}
          />
        </Stack>
        <Stack fill>
          <TextField
            label="ZIP code"
            value={address.zipCode}
            errorMessage={errors.zipCode}
            onChangeText={(typed) => {
              // Keyboards put a blank after what they complete.
              const text = typed.trim();
              if (isZipFree || runningValidationForUSZip(text)) type('zipCode', 'Zip code', text);
            }}
            keyboardType="numbers-and-punctuation"
          />
        </Stack>
      </Stack>
    </>
  );
}
