import { useEffect } from 'react';
import { kinds } from './kinds';
import { layer } from './layer';
import type { SecureFieldName } from './types';

interface SecureInputProps {
  name: SecureFieldName;
  isOptional: boolean;
  /** What stands in the field at first. */
  value: string;
  placeholder?: string;
  label?: string;
  hasError: boolean;
  onActive: (isActive: boolean) => void;
}

const style = { height: 48, flex: 1 };

/** Whether the vault can show what a hidden field holds. */
export const canReveal = (name: SecureFieldName): boolean => !!managerOf(name)?.showOrHideSSN;
export const reveal = (name: SecureFieldName): void => managerOf(name)?.showOrHideSSN?.();

const managerOf = (name: SecureFieldName) => {
  const { manager } = kinds[name];
  return manager ? layer.manager(manager) : undefined;
};

/** The vault's own field: what is typed stays with the vault's code. */
export function SecureInput({
  name,
  isOptional,
  value,
  placeholder,
  label,
  hasError,
  onActive,
}: SecureInputProps) {
  const { android, ios, padding } = kinds[name];
  const isAndroid = !!layer.VGSCollect;
  useEffect(() => {
    const isName = name === 'firstName' || name === 'lastName';
    if (!isAndroid && (value || !isName)) managerOf(name)?.setPrefilledText(value);
  }, [isAndroid, name, value]);

  const View = layer.view(isAndroid ? android : ios);
  const spoken = {
    accessibilityLabel: label ?? placeholder,
    'aria-invalid': hasError,
    onFocus: () => onActive(true),
    onBlur: () => onActive(false),
  };
  if (!isAndroid) return <View {...spoken} style={style} value={value} />;
  const prefill = name === 'cardNumber' || name === 'phoneNumber' ? 'value' : 'prefilledText';
  return (
    <View
      {...spoken}
      style={style}
      fieldName={name}
      hint={placeholder ?? ''}
      hintEnabled={false}
      corners={40}
      fontSize={17}
      padding={padding}
      {...{ [prefill]: value }}
      {...(name === 'lastName' && { isIMEActionDone: true })}
      {...(isOptional && { isRequired: false })}
    />
  );
}
