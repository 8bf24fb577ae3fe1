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
import { useServices } from '../../services/useServices';
import { latinDigits } from '../../utils/digits';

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
      if (field === 'state' && text.length >= 2) setErrors(getAddressFieldError(next, t, 'state'));
    },
    async pick() {
      const { success, ...picked } = await initGooglePlaces();
      if (success) replace(picked as Address);
    },
    /** Checks all fields and shows their errors. */
    isComplete: () => replace(address),
  };
}

interface AddressFieldsProps {
  form: ReturnType<typeof useAddress>;
  labels: { address1: string; address2: string };
  /** Accepts any text as ZIP code while the user types. `isComplete` still checks it. */
  isZipFree?: boolean;
  /** Called when the user has changed or left a field. */
  report?: (field: keyof Address) => void;
  /** Called with the text as it was typed, at every change. */
  onType?: (field: keyof Address, text: string) => void;
}

/** Focusing the first field opens the address search. */
export function AddressFields({ form, labels, isZipFree, report, onType }: AddressFieldsProps) {
  const { address, errors, change, pick } = form;

  const type = (field: keyof Address, text: string, typed = text) => {
    onType?.(field, typed);
    report?.(field);
    change(field, text);
  };
  return (
    <>
      <TextField
        label={labels.address1}
        value={address.address1}
        errorMessage={errors.address1}
        onFocus={pick}
        onBlur={() => report?.('address1')}
        onChangeText={(text) => {
          onType?.('address1', text);
          change('address1', text);
          if (!text) pick();
        }}
        autoCorrect={false}
        autoComplete="off"
      />
      <TextField
        label={labels.address2}
        value={address.address2}
        onChangeText={(text) => type('address2', text)}
        autoCorrect={false}
        autoComplete="off"
      />
      <TextField
        label="City"
        value={address.city}
        errorMessage={errors.city}
        onChangeText={(text) => type('city', text)}
        autoCorrect={false}
      />
      <Stack row gap="s4">
        <Stack fill>
          <TextField
            label="State"
            value={address.state}
            errorMessage={errors.state}
            // Not cut to two letters: "New York" would become "NE", which is Nebraska.
            onChangeText={(text) => type('state', text.trim().toUpperCase(), text)}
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
              // Keyboards add a space after a text that they complete.
              const text = latinDigits(typed.trim());
              if (isZipFree || runningValidationForUSZip(text)) type('zipCode', text);
            }}
            keyboardType="numbers-and-punctuation"
          />
        </Stack>
      </Stack>
    </>
  );
}
