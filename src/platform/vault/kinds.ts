import type { SecureFieldName } from './types';

interface Kind {
  /** The names of the native views. */
  android: string;
  ios: string;
  /** The iOS module that sets the view's text. */
  manager?: string;
  padding: number;
}

const kind = (android: string, ios: string, hasManager = true, padding = 12): Kind => ({
  android,
  ios,
  manager: hasManager ? `${ios}Manager` : undefined,
  padding,
});

export const kinds: Record<SecureFieldName, Kind> = {
  email: kind('EmailLayout', 'VGSEmailField'),
  firstName: kind('NameLayout', 'VGSFirstNameField'),
  middleName: kind('NameLayout', 'VGSMiddleNameField'),
  lastName: kind('NameLayout', 'VGSLastNameField'),
  ssn: kind('SSNLayout', 'VGSSSNField'),
  phoneNumber: kind('PhoneNumberLayout', 'VGSPhoneNumberField', false),
  cardNumber: kind('CardNumberLayout', 'VGSCardTextField', false, 3),
  cardExp: kind('CardExpDateLayout', 'VGSExpDateTextField', false, 0),
  cardCvc: kind('CardCVVLayout', 'VGSCVCTextField', false, 3),
  bankAccountNumber: kind('BankAccountNumberLayout', 'VGSBankAccountNumberField'),
  bankRoutingNumber: kind('BankRoutingNumberLayout', 'VGSBankRoutingNumberField'),
  drivingLicenseNumber: kind('DrivingLicenseNumberLayout', 'VGSDrivingLicenseNumberField'),
  medicalId: kind('MedicalIdLayout', 'VGSMedicalIdField'),
  passportNumber: kind('PassportNumberLayout', 'VGSPassportNumberField'),
};
