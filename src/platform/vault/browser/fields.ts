import type { SecureFieldName } from '../types';
import { formats } from './formats';
import { digits, rules } from './rules';

const plainForms: Partial<Record<SecureFieldName, (text: string) => string>> = {
  ssn: digits,
  phoneNumber: digits,
  cardNumber: digits,
  email: (text) => text.toLowerCase(),
};

/** One field on the page. What is typed stays in here until it goes to the vault. */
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
    const shown = formats[this.name](text);
    this.#text = shown.trim();
    const input = this.element();
    if (input && input.value !== shown) input.value = shown;
  }
  toggle(): void {
    this.isHidden = !this.isHidden;
    const input = this.element();
    if (input) input.type = this.isHidden ? 'password' : 'text';
  }
  isValid(): boolean {
    return this.#text ? rules[this.name](this.#text) : !this.isRequired;
  }
  /** As the vault keeps it: without the signs that only help to read. */
  plain(): string {
    return plainForms[this.name]?.(this.#text) ?? this.#text;
  }
}

/** The fields that a submission covers. */
export const registered = new Set<VaultField>();
