import { useEffect, useRef } from 'react';
import type { Collector } from './collector';
import { formats } from './formats';
import type { SecureFieldName, SecureInputProps } from './types';

const fillings: Partial<Record<SecureFieldName, string>> = {
  firstName: 'given-name',
  middleName: 'additional-name',
  lastName: 'family-name',
  email: 'email',
  phoneNumber: 'tel-national',
  cardNumber: 'cc-number',
  cardExp: 'cc-exp',
  cardCvc: 'cc-csc',
};

const keyboards: Partial<Record<SecureFieldName, 'email' | 'tel' | 'numeric'>> = {
  email: 'email',
  phoneNumber: 'tel',
  ssn: 'numeric',
  cardNumber: 'numeric',
  cardExp: 'numeric',
  cardCvc: 'numeric',
  bankAccountNumber: 'numeric',
  bankRoutingNumber: 'numeric',
};

/** A field of the page itself: what is typed goes to the collector and never becomes part of the app's state. */
export function SecureInput({
  collector,
  name,
  isOptional,
  isHidden,
  value,
  placeholder,
  label,
  hasError,
  onActive,
  ...look
}: SecureInputProps) {
  const field = useRef<HTMLInputElement>(null);
  const vault = collector as Collector;

  function write(text: string) {
    const shown = formats[name](text);
    if (field.current && field.current.value !== shown) field.current.value = shown;
    vault.type(name, shown);
  }
  useEffect(() => vault.register(name, !isOptional), [vault, name, isOptional]);
  useEffect(() => write(value), [vault, value]);

  return (
    <input
      ref={field}
      type={isHidden ? 'password' : 'text'}
      inputMode={keyboards[name] ?? 'text'}
      autoComplete={fillings[name] ?? 'off'}
      autoCapitalize={name.endsWith('Name') ? 'words' : 'none'}
      autoCorrect="off"
      spellCheck={false}
      aria-label={label ?? placeholder}
      aria-invalid={hasError}
      placeholder={placeholder}
      onInput={(event) => write(event.currentTarget.value)}
      onFocus={() => onActive(true)}
      onBlur={() => onActive(false)}
      style={{
        flex: 1,
        minWidth: 0,
        height: 46,
        padding: 0,
        border: 0,
        outline: 'none',
        background: 'none',
        ...look,
      }}
    />
  );
}
