import { getFormattedNumber } from '../../utils/contact';
import { CountryCode } from '../contact/CountryCode';
import { Stack } from '../ui/Stack';
import { SecureField, type SecureFieldProps } from './SecureForm';

type Props = SecureFieldProps;

const digits = (text: string, most: number) => text.replace(/\D/g, '').slice(0, most);

const groups = (text: string, sizes: number[], separator: string) => {
  const parts: string[] = [];
  let rest = text;
  for (const size of sizes) {
    if (!rest) break;
    parts.push(rest.slice(0, size));
    rest = rest.slice(size);
  }
  return parts.join(separator);
};

export const FirstName = (props: Props) => (
  <SecureField {...props} name="firstName" autoComplete="given-name" autoCapitalize="words" maxLength={50} />
);
export const MiddleName = (props: Props) => (
  <SecureField
    {...props}
    name="middleName"
    autoComplete="additional-name"
    autoCapitalize="words"
    maxLength={50}
    isOptional
  />
);
export const LastName = (props: Props) => (
  <SecureField {...props} name="lastName" autoComplete="family-name" autoCapitalize="words" maxLength={50} />
);
export const Email = (props: Props) => (
  <SecureField
    {...props}
    name="email"
    keyboardType="email-address"
    autoComplete="email"
    autoCapitalize="none"
    maxLength={100}
  />
);
export const SSN = (props: Props) => (
  <SecureField
    {...props}
    name="ssn"
    format={(text) => groups(digits(text, 9), [3, 2, 4], '-')}
    keyboardType="number-pad"
    autoComplete="off"
    isHidden
  />
);
export const PhoneNumber = (props: Props) => (
  <SecureField
    {...props}
    name="phoneNumber"
    aria-label="Phone number"
    format={getFormattedNumber}
    keyboardType="phone-pad"
    autoComplete="tel-national"
    left={<CountryCode />}
  />
);
/** @later */
export const BankAccountNumber = (props: Props) => (
  <SecureField
    {...props}
    name="bankAccountNumber"
    format={(text) => digits(text, 12)}
    keyboardType="number-pad"
  />
);
/** @later */
export const BankRoutingNumber = (props: Props) => (
  <SecureField
    {...props}
    name="bankRoutingNumber"
    format={(text) => digits(text, 9)}
    keyboardType="number-pad"
  />
);
/** @later */
export const DrivingLicenseNumber = (props: Props) => (
  <SecureField {...props} name="drivingLicenseNumber" autoCapitalize="characters" maxLength={9} />
);
/** @later */
export const MedicalId = (props: Props) => (
  <SecureField {...props} name="medicalId" autoCapitalize="characters" maxLength={11} />
);
/** @later */
export const PassportNumber = (props: Props) => (
  <SecureField {...props} name="passportNumber" autoCapitalize="characters" maxLength={9} />
);

const CardNumber = (props: Props) => (
  <SecureField
    {...props}
    name="cardNumber"
    placeholder="xxxx-xxxx-xxxx-xxxx"
    format={(text) => groups(digits(text, 19), [4, 4, 4, 4, 3], '-')}
    keyboardType="number-pad"
    autoComplete="cc-number"
  />
);
const CardExpDate = (props: Props) => (
  <SecureField
    {...props}
    name="cardExp"
    placeholder="MM/YY"
    format={(text) => groups(digits(text, 4), [2, 2], '/')}
    keyboardType="number-pad"
    autoComplete="cc-exp"
  />
);
const CardCVV = (props: Props) => (
  <SecureField
    {...props}
    name="cardCvc"
    placeholder="xxx"
    format={(text) => digits(text, 4)}
    keyboardType="number-pad"
    autoComplete="cc-csc"
    isHidden
  />
);

interface CardProps {
  /** Messages by field. */
  vgsFieldErrors?: Record<string, string>;
}

/**
 * Everything a debit card says of itself.
 *
 * @later
 */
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
