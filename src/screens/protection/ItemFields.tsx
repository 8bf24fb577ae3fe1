import type { ComponentType } from 'react';
import {
  BankAccountNumber,
  BankRoutingNumber,
  Card,
  DrivingLicenseNumber,
  Email,
  MedicalId,
  PassportNumber,
  PhoneNumber,
  SSN,
} from '../../components/secure/secureFields';
import { ErrorMessage } from '../../components/ui/ErrorMessage';
import { Picker } from '../../components/ui/Picker';
import { Stack } from '../../components/ui/Stack';
import { AddressFields } from '../../domains/user/AddressFields';
import { getPageHeading, type Kind } from './kinds';
import type { useAddItem } from './useAddItem';

/** The negative margin moves the message closer to the field above it. */
const FieldError = (props: { message?: string }) => (
  <Stack mt={-16}>
    <ErrorMessage {...props} />
  </Stack>
);

type Form = ReturnType<typeof useAddItem>;

const License = ({ errors, state, states, chooseState }: Form) => (
  <>
    <DrivingLicenseNumber label={`${getPageHeading('driverLicense')} number`} />
    <Picker
      label="State"
      placeholder="Select..."
      options={states}
      value={state}
      shown={state}
      onChange={chooseState}
    />
    <FieldError message={errors.drivingLicenseNumber} />
  </>
);

const BankAccount = ({ errors }: Form) => (
  <>
    <BankAccountNumber label="Account number" errorMessage={errors.bankAccountNumber} />
    <BankRoutingNumber label="Routing Number" errorMessage={errors.bankRoutingNumber} />
  </>
);

export const itemFields: Record<Kind, ComponentType<Form>> = {
  driverLicense: License,
  passport: ({ errors }) => (
    <PassportNumber label={`${getPageHeading('passport')} number`} errorMessage={errors.passportNumber} />
  ),
  ssn: ({ errors }) => <SSN label={`${getPageHeading('ssn')} number`} errorMessage={errors.ssn} />,
  emailAddress: ({ errors }) => (
    <>
      <Email label={getPageHeading('emailAddress')} />
      <FieldError message={errors.email} />
    </>
  ),
  phoneNumber: ({ errors }) => (
    <>
      <PhoneNumber />
      <FieldError message={errors.phoneNumber} />
    </>
  ),
  medicalId: ({ errors }) => (
    <>
      <MedicalId label={getPageHeading('medicalId')} placeholder="Enter your medical id" />
      <FieldError message={errors.medicalId} />
    </>
  ),
  creditCard: ({ errors }) => <Card vgsFieldErrors={errors} />,
  bankAccount: BankAccount,
  address: ({ address }) => (
    <AddressFields
      form={address}
      isZipFree
      labels={{ address1: 'Apartment/House', address2: 'Street/Area' }}
    />
  ),
};
