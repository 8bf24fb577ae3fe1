import { CountryCode } from '../contact/CountryCode';
import { Stack } from '../ui/Stack';
import { type SecureFieldProps as Props, SecureField } from './SecureForm';

export const FirstName = (props: Props) => <SecureField {...props} name="firstName" />;
export const MiddleName = (props: Props) => <SecureField {...props} name="middleName" isOptional />;
export const LastName = (props: Props) => <SecureField {...props} name="lastName" />;
export const Email = (props: Props) => <SecureField {...props} name="email" />;
export const SSN = (props: Props) => <SecureField {...props} name="ssn" />;
export const PhoneNumber = (props: Props) => (
  <SecureField {...props} name="phoneNumber" spoken="Phone number" left={<CountryCode />} />
);
export const BankAccountNumber = (props: Props) => <SecureField {...props} name="bankAccountNumber" />;
export const BankRoutingNumber = (props: Props) => <SecureField {...props} name="bankRoutingNumber" />;
export const DrivingLicenseNumber = (props: Props) => <SecureField {...props} name="drivingLicenseNumber" />;
export const MedicalId = (props: Props) => <SecureField {...props} name="medicalId" />;
export const PassportNumber = (props: Props) => <SecureField {...props} name="passportNumber" />;

const CardNumber = (props: Props) => (
  <SecureField {...props} name="cardNumber" placeholder="xxxx-xxxx-xxxx-xxxx" />
);
const CardExpDate = (props: Props) => <SecureField {...props} name="cardExp" placeholder="MM/YY" />;
const CardCVV = (props: Props) => <SecureField {...props} name="cardCvc" placeholder="xxx" />;

interface CardProps {
  /** Messages by field. */
  vgsFieldErrors?: Partial<Record<string, string>>;
}

/** Everything a debit card says of itself. */
export const Card = ({ vgsFieldErrors: errors = {} }: CardProps) => (
  <>
    <FirstName label="First Name" error={errors.cardFirstName} />
    <LastName label="Last Name" error={errors.cardLastName} />
    <CardNumber label="Card Number" error={errors.cardNumber} />
    <Stack row gap="s4">
      <Stack fill>
        <CardExpDate label="Expiry Date" error={errors.cardExp} />
      </Stack>
      <Stack fill>
        <CardCVV label="CVV" error={errors.cardCvc} />
      </Stack>
    </Stack>
  </>
);
