/** A field's name in the vault; its alias comes back under it. */
export type SecureFieldName =
  | 'firstName'
  | 'middleName'
  | 'lastName'
  | 'email'
  | 'phoneNumber'
  | 'ssn'
  | 'cardNumber'
  | 'cardExp'
  | 'cardCvc'
  | 'bankAccountNumber'
  | 'bankRoutingNumber'
  | 'drivingLicenseNumber'
  | 'medicalId'
  | 'passportNumber';

/** The vault's aliases of what was typed. */
export type Aliases = Partial<Record<SecureFieldName, string>>;

/** What became of a submission: aliases, an answer that names the fields that are wrong, or nothing at all. */
export type Collected = { aliases: Aliases } | { invalid: string | string[] } | { hasFailed: true };

/** The vault's side of one form. */
export interface FormCollector {
  submit(): Promise<Collected>;
  /** The form is gone, and with it what was typed. */
  close(): void;
}

export interface SecureInputProps {
  collector: FormCollector;
  name: SecureFieldName;
  isOptional: boolean;
  isHidden: boolean;
  /** What stands in the field at first. */
  value: string;
  placeholder?: string;
  label?: string;
  hasError: boolean;
  onActive: (isActive: boolean) => void;
  color: string;
  fontFamily: string;
  fontSize: number;
}
