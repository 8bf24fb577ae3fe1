import { NavigationContext, useIsFocused } from '@react-navigation/native';
import { type ReactNode, useContext, useEffect, useState } from 'react';
import { createVaultForm, isVaultIncluded, type VaultForm } from '../../platform/vault/form';
import { InFront } from '../../platform/vault/inFront';
import { canReveal, reveal, SecureInput } from '../../platform/vault/SecureInput';
import type { SecureFieldName } from '../../platform/vault/types';
import { Icon } from '../icons/Icon';
import { FieldFrame, fieldBorder } from '../ui/FieldFrame';
import { Press } from '../ui/Press';
import { Stack } from '../ui/Stack';
import { Text } from '../ui/Text';

/**
 * The vault's side of one form: hand it to `SecureForm`, and submit it when the person goes on. Cards and documents
 * go by `submitData`.
 */
export function useVaultForm(operation: Parameters<typeof createVaultForm>[0] = 'submitSignupField') {
  const [form] = useState(() => createVaultForm(operation));
  useEffect(() => () => form.close(), [form]);
  return form;
}

interface SecureFormProps {
  form: VaultForm;
  children: ReactNode;
}

function FormOfPage({ form, children }: SecureFormProps) {
  const isFocused = useIsFocused();
  useEffect(() => form.cover(!isFocused), [form, isFocused]);
  return <InFront value={isFocused}>{children}</InFront>;
}

/** The secure fields inside are sent together. */
export const SecureForm = (props: SecureFormProps) =>
  useContext(NavigationContext) ? <FormOfPage {...props} /> : props.children;

export interface SecureFieldProps {
  label?: string;
  error?: string;
  /** What stands in the field at first. */
  value?: string;
  placeholder?: string;
}

interface Kind {
  name: SecureFieldName;
  /** Read out where no label stands above the field. */
  spoken?: string;
  isOptional?: boolean;
  left?: ReactNode;
}

/** A field whose text goes to the vault and nowhere else. */
export function SecureField({
  label,
  error,
  value = '',
  placeholder,
  name,
  spoken = label,
  isOptional = false,
  left,
}: SecureFieldProps & Kind) {
  const [isActive, setIsActive] = useState(false);
  const [isShown, setIsShown] = useState(false);
  const isUsable = isVaultIncluded();

  return (
    <FieldFrame label={label} error={error}>
      <Stack
        row
        align="center"
        gap="s2"
        px="s4"
        height={48}
        radius="br30"
        border={fieldBorder(error, isActive)}
        background={isUsable ? 'white' : 'grey80'}
      >
        {left}
        {isUsable ? (
          <SecureInput
            name={name}
            isOptional={isOptional}
            value={value}
            placeholder={placeholder}
            label={spoken}
            hasError={!!error}
            onActive={setIsActive}
          />
        ) : (
          <Text preset="small" color="secondary">
            Not available in this version
          </Text>
        )}
        {isUsable && canReveal(name) && (
          <Press
            label={isShown ? 'Hide' : 'Show'}
            aria-pressed={isShown}
            size={44}
            center
            onPress={() => {
              setIsShown(!isShown);
              reveal(name);
            }}
          >
            <Icon name={isShown ? 'eyeHide' : 'eyeShow'} size={22} color="grey20" />
          </Press>
        )}
      </Stack>
    </FieldFrame>
  );
}
