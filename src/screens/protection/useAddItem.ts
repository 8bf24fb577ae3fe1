import { useState } from 'react';
import { checkSuccess } from '../../api/checkSuccess';
import { type FieldErrors, getIDPVgsFieldErrors } from '../../components/secure/fieldErrors';
import { useVaultForm } from '../../components/secure/SecureForm';
import { showToast } from '../../components/toast/showToast';
import { reloadMonitoredData } from '../../domains/protection/useMonitoredData';
import { useAddress } from '../../domains/user/AddressFields';
import { useGraphQLFetch } from '../../hooks/useGraphQLFetch';
import { useLater } from '../../hooks/useLater';
import { updateIdProtection } from '../../operations/protection';
import type { Aliases } from '../../platform/vault/types';
import { useServices } from '../../services/useServices';
import { stores } from '../../stores/stores';
import { clicked, selected } from '../../telemetry/events';
import { getPageHeading, type Kind } from './kinds';

/** The backend's input for each kind. An address isn't here, because it doesn't go through the vault. */
const inputs: Record<
  Exclude<Kind, 'address'>,
  (aliases: Aliases, licenseState?: string) => Record<string, unknown>
> = {
  driverLicense: ({ drivingLicenseNumber }, licenseState) => ({
    param: 'driverlicense',
    licenseNumber: drivingLicenseNumber,
    licenseState,
  }),
  ssn: ({ ssn }) => ({ param: 'ssn', ssn }),
  passport: ({ passportNumber }) => ({ param: 'passport', passportNumber }),
  emailAddress: ({ email }) => ({ param: 'email', emailAddress: email }),
  phoneNumber: ({ phoneNumber }) => ({ param: 'phone', phoneNumber }),
  creditCard: ({ cardNumber, cardExp, cardCvc, firstName, lastName }) => ({
    param: 'creditcard',
    cardNumber,
    cardExpiry: cardExp,
    cardCvv: cardCvc,
    firstName,
    lastName,
  }),
  medicalId: ({ medicalId }) => ({ param: 'medicalid', medicalId }),
  bankAccount: ({ bankAccountNumber, bankRoutingNumber }) => ({
    param: 'bankaccount',
    accountNumber: bankAccountNumber,
    routingNumber: bankRoutingNumber,
  }),
};

const empty = { address1: '', address2: '', city: '', state: '', zipCode: '' };

/**
 * The form for one kind of data. Its input goes to the vault, which returns aliases. Only an address is sent as plain
 * text.
 */
export function useAddItem(kind?: Kind) {
  const heading = kind ? getPageHeading(kind) : '';
  const { nav, t } = useServices();
  const { later } = useLater();
  const fetch = useGraphQLFetch();
  const vault = useVaultForm('submitData');
  const address = useAddress(empty);
  const [errors, setErrors] = useState<FieldErrors>({});
  const [isLoading, setIsLoading] = useState(false);
  const states = stores.meta.data?.USStateList ?? [];
  const [chosen, setChosen] = useState<string>();
  const state = chosen ?? states[0]?.abbreviation;

  /** Shows nothing after the user has left the form: they would think that the message is about the screen in front. */
  const showFailure = () =>
    later(() => showToast({ type: 'error', message: 'Something went wrong. Please try again' }));

  /** Returns the input of the request, or `undefined` if the user has to correct something. */
  async function readInput() {
    if (!kind) return undefined;
    if (kind === 'address') {
      const { zipCode: zip, ...rest } = address.address;
      return { param: 'address', ...rest, zip };
    }
    const collected = await vault.submit();
    if ('aliases' in collected) return inputs[kind](collected.aliases, state);
    const fieldErrors = 'invalid' in collected ? getIDPVgsFieldErrors(collected.invalid, t, kind) : {};
    setErrors(fieldErrors);
    if (!Object.keys(fieldErrors).length) showFailure();
    return undefined;
  }

  async function add() {
    clicked(`(KA) Clicked Add on Add ${heading} Screen`);
    if (kind === 'address' && !address.isComplete()) return;
    setErrors({});
    setIsLoading(true);
    const input = await readInput();
    const response = input && checkSuccess(await fetch(updateIdProtection, { variables: { input } }));
    setIsLoading(false);
    if (!input) return;
    // Without a response, the item may have been added all the same, so the lists reload.
    reloadMonitoredData();
    if (response && !response.isError) later(nav.pop);
    else showFailure();
  }

  return {
    vault,
    address,
    errors,
    isLoading,
    add,
    state,
    states: states.map(({ name, abbreviation }) => ({ value: abbreviation, label: name })),
    chooseState(abbreviation: string) {
      selected('(KA) Selected State on Driver License Number');
      setChosen(abbreviation);
    },
  };
}
