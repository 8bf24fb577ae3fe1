import { useContext, useEffect, useState } from 'react';
import { colors, textStyle } from '../../../constants/tokens';
import { InFront } from '../inFront';
import type { SecureFieldName, VaultViewProps } from '../types';
import { registered, VaultField } from './fields';

const autoCompletes: Partial<Record<SecureFieldName, string>> = {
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

const { fontFamily = 'sans-serif', fontSize = 17 } = textStyle('text70 regular');
const style = {
  flex: 1,
  minWidth: 0,
  height: 46,
  padding: 0,
  border: 0,
  outline: 'none',
  background: 'none',
  color: colors.primary,
  fontFamily,
  fontSize,
};

/** The browser's version of the vault's native input fields. */
export function VaultInput({
  fieldName: name,
  hint,
  isRequired = name !== 'middleName',
  value = '',
  prefilledText = value,
  accessibilityLabel,
  ...props
}: VaultViewProps & { fieldName: SecureFieldName }) {
  const isInFront = useContext(InFront);
  const [{ field, setElement }] = useState(() => {
    let element: HTMLInputElement | null = null;
    const setElement = (next: HTMLInputElement | null) => {
      element = next;
    };
    return { field: new VaultField(name, isRequired, () => element), setElement };
  });
  useEffect(() => field.write(prefilledText), [field, prefilledText]);
  useEffect(() => {
    if (!isInFront) return undefined;
    registered.add(field);
    return () => {
      registered.delete(field);
    };
  }, [field, isInFront]);

  return (
    <input
      ref={setElement}
      type={name === 'ssn' ? 'password' : 'text'}
      inputMode={keyboards[name] ?? 'text'}
      autoComplete={autoCompletes[name] ?? 'off'}
      autoCapitalize={name.endsWith('Name') ? 'words' : 'none'}
      autoCorrect="off"
      spellCheck={false}
      aria-label={accessibilityLabel}
      aria-invalid={props['aria-invalid']}
      placeholder={hint}
      onInput={(event) => field.write(event.currentTarget.value)}
      onFocus={props.onFocus}
      onBlur={props.onBlur}
      style={style}
    />
  );
}
