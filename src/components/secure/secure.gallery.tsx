import type { ReactNode } from 'react';
import { Specimen } from '../gallery/Specimen';
import { SecureForm, useVaultForm } from './SecureForm';
import {
  BankAccountNumber,
  BankRoutingNumber,
  Card,
  DrivingLicenseNumber,
  Email,
  FirstName,
  LastName,
  MedicalId,
  MiddleName,
  PassportNumber,
  PhoneNumber,
  PlanCard,
  SSN,
} from './secureFields';

const Fields = ({ children }: { children: ReactNode }) => (
  <SecureForm form={useVaultForm()}>{children}</SecureForm>
);

export default function SecureGallery() {
  return (
    <>
      <Specimen name="Identity">
        <Fields>
          <FirstName label="First Name" value="Ann" />
          <MiddleName label="Middle Name (optional)" />
          <LastName label="Last Name" errorMessage="Please enter a valid Last name." />
          <SSN label="Social security number" value="512346789" />
        </Fields>
      </Specimen>
      <Specimen name="Contacts">
        <Fields>
          <Email label="Email" placeholder="name@example.com" />
          <PhoneNumber value="2025550101" />
        </Fields>
      </Specimen>
      <Specimen name="Card">
        <Fields>
          <Card vgsFieldErrors={{ cardExp: 'Enter a valid expiry date' }} />
        </Fields>
      </Specimen>
      <Specimen name="PlanCard">
        <Fields>
          <PlanCard vgsFieldErrors={{ cardNumber: 'Enter a valid card number' }} />
        </Fields>
      </Specimen>
      <Specimen name="Bank account and documents">
        <Fields>
          <BankAccountNumber label="Account number" />
          <BankRoutingNumber label="Routing number" />
          <DrivingLicenseNumber label="Driving licence" />
          <MedicalId label="Medical id" />
          <PassportNumber label="Passport" />
        </Fields>
      </Specimen>
    </>
  );
}
