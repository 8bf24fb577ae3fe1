import { latinDigits } from '../../../utils/digits';
import type { SecureFieldName } from '../types';
import { formats } from './formats';
import { digits, rules } from './rules';

const normalizers: Partial<Record<SecureFieldName, (text: string) => string>> = {
  ssn: digits,
  phoneNumber: digits,
  cardNumber: digits,
  email: (text) => text.toLowerCase(),
};

/** An input field of the vault. Its text is private, so that only the request to the vault contains it. */
export class VaultField {
  #text = '';
  private isHidden: boolean;

  constructor(
    readonly name: SecureFieldName,
    private isRequired: boolean,
    private element: () => HTMLInputElement | null,
  ) {
    this.isHidden = name === 'ssn';
  }

  write(text: string): void {
    const formatted = formats[this.name](latinDigits(text));
    this.#text = formatted.trim();
    const input = this.element();
    if (input && input.value !== formatted) input.value = formatted;
  }
  toggle(): void {
    this.isHidden = !this.isHidden;
    const input = this.element();
    if (input) input.type = this.isHidden ? 'password' : 'text';
  }
  isValid(): boolean {
    return this.#text ? rules[this.name](this.#text) : !this.isRequired;
  }
  /** The text without separators, which the vault doesn't expect. */
  normalized(): string {
    return normalizers[this.name]?.(this.#text) ?? this.#text;
  }
}

/** The fields that `submit` sends. */
export const registered = new Set<VaultField>();
