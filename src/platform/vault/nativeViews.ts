import type { SecureFieldName } from './types';

interface NativeView {
  android: string;
  ios: string;
  /** The module that puts text into the iOS view. */
  manager?: string;
  padding: number;
}

const view = (android: string, ios: string, manager?: string, padding = 12): NativeView => ({
  android,
  ios,
  manager,
  padding,
});

/** The vault's own fields by the names under which the phones register them. */
export const nativeViews: Record<SecureFieldName, NativeView> = {
  email: view('EmailLayout', 'VGSEmailField', 'VGSEmailFieldManager'),
  firstName: view('NameLayout', 'VGSFirstNameField', 'VGSFirstNameFieldManager'),
  middleName: view('NameLayout', 'VGSMiddleNameField', 'VGSMiddleNameFieldManager'),
  lastName: view('NameLayout', 'VGSLastNameField', 'VGSLastNameFieldManager'),
  ssn: view('SSNLayout', 'VGSSSNField', 'VGSSSNFieldManager'),
  phoneNumber: view('PhoneNumberLayout', 'VGSPhoneNumberField'),
  cardNumber: view('CardNumberLayout', 'VGSCardTextField', undefined, 3),
  cardExp: view('CardExpDateLayout', 'VGSExpDateTextField', undefined, 0),
  cardCvc: view('CardCVVLayout', 'VGSCVCTextField', undefined, 3),
  bankAccountNumber: view(
    'BankAccountNumberLayout',
    'VGSBankAccountNumberField',
    'VGSBankAccountNumberFieldManager',
  ),
  bankRoutingNumber: view(
    'BankRoutingNumberLayout',
    'VGSBankRoutingNumberField',
    'VGSBankRoutingNumberFieldManager',
  ),
  drivingLicenseNumber: view(
    'DrivingLicenseNumberLayout',
    'VGSDrivingLicenseNumberField',
    'VGSDrivingLicenseNumberFieldManager',
  ),
  medicalId: view('MedicalIdLayout', 'VGSMedicalIdField', 'VGSMedicalIdFieldManager'),
  passportNumber: view('PassportNumberLayout', 'VGSPassportNumberField', 'VGSPassportNumberFieldManager'),
};
