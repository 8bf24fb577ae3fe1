import type { ReactNode } from 'react';
import { CountryCode } from '../contact/CountryCode';
import { Stack } from '../ui/Stack';
import { type SecureFieldProps as Props, SecureField } from './SecureForm';

export const FirstName = (props: Props) => <SecureField {...props} name="firstName" />;
export const MiddleName = (props: Props) => <SecureField {...props} name="middleName" isOptional />;
export const LastName = (props: Props) => <SecureField {...props} name="lastName" />;
export const Email = (props: Props) => <SecureField {...props} name="email" />;
export const SSN = (props: Props) => <SecureField {...props} name="ssn" />;
export const PhoneNumber = (props: Props) => (
  <SecureField {...props} name="phoneNumber" spoken="Phone number" before={<CountryCode />} />
);
export const BankAccountNumber = (props: Props) => <SecureField {...props} name="bankAccountNumber" />;
export const BankRoutingNumber = (props: Props) => <SecureField {...props} name="bankRoutingNumber" />;
export const DrivingLicenseNumber = (props: Props) => <SecureField {...props} name="drivingLicenseNumber" />;
export const MedicalId = (props: Props) => <SecureField {...props} name="medicalId" />;
export const PassportNumber = (props: Props) => <SecureField {...props} name="passportNumber" />;

type CardFieldProps = Props & { spoken?: string };

const CardNumber = (props: CardFieldProps) => (
  <SecureField {...props} name="cardNumber" placeholder="xxxx-xxxx-xxxx-xxxx" />
);
const CardExpDate = (props: CardFieldProps) => <SecureField {...props} name="cardExp" placeholder="MM/YY" />;
const CardCVV = (props: CardFieldProps) => <SecureField {...props} name="cardCvc" placeholder="xxx" />;

interface CardProps {
  /** Messages by field. */
  vgsFieldErrors?: Partial<Record<string, string>>;
}

const SideBySide = ({ children }: { children: [ReactNode, ReactNode] }) => (
  <Stack row gap="s4">
    <Stack fill>{children[0]}</Stack>
    <Stack fill>{children[1]}</Stack>
  </Stack>
);

export const Card = ({ vgsFieldErrors: errors = {} }: CardProps) => (
  <Stack mt="s6">
    <SideBySide>
      <FirstName label="First Name" errorMessage={errors.cardFirstName} />
      <LastName label="Last Name" errorMessage={errors.cardLastName} />
    </SideBySide>
    <CardNumber label="Card number" errorMessage={errors.cardNumber} />
    <SideBySide>
      <CardExpDate label="Expiry date" errorMessage={errors.cardExp} />
      <CardCVV label="CVV" errorMessage={errors.cardCvc} />
    </SideBySide>
  </Stack>
);

/** The card form for memberships, with a single field for the name. */
export const PlanCard = ({ vgsFieldErrors: errors = {} }: CardProps) => (
  <Stack>
    <CardNumber spoken="Card number" errorMessage={errors.cardNumber} />
    <SideBySide>
      <CardExpDate spoken="Expiry date" errorMessage={errors.cardExp} />
      <CardCVV spoken="CVV" errorMessage={errors.cardCvc} />
    </SideBySide>
    <FirstName label="Name on card" errorMessage={errors.cardFirstName} />
  </Stack>
);
