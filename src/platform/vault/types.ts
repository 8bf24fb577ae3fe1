import type { ComponentType } from 'react';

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

export type VaultAnswer = string | string[];

/** Puts text into the fields of one kind. */
export interface FieldManager {
  setPrefilledText(text: string): void;
  showOrHideSSN?(): void;
}

/** On iOS each kind has a view of its own, with a value at most; Android's views are told the rest. */
export interface VaultViewProps {
  style?: object;
  value?: string;
  prefilledText?: string;
  fieldName?: SecureFieldName;
  hint?: string;
  hintEnabled?: boolean;
  corners?: number;
  fontSize?: number;
  padding?: number;
  isIMEActionDone?: boolean;
  isRequired?: boolean;
  accessibilityLabel?: string;
  'aria-invalid'?: boolean;
  onFocus?: () => void;
  onBlur?: () => void;
}

/** The vault's code on this device. Fields register with it by themselves; a submission covers all of them. */
export interface VaultLayer {
  /** Answers by the two events. */
  VGSCollect?: { submitAsync(): void };
  /** Answers by a callback. */
  VGSManager?: {
    submitData(callback: (answer: VaultAnswer) => void): void;
    submitSignupField(callback: (answer: VaultAnswer) => void): void;
    clearAndUnsubscribeAllVGSFields(): void;
  };
  manager(name: string): FieldManager | undefined;
  view(name: string): ComponentType<VaultViewProps>;
  listen(event: 'VGSCollectOnVGSResponse' | 'vgsResponse', heard: (text: string) => void): { remove(): void };
}
