import { createContext, type ReactNode, useContext, useEffect, useState } from 'react';
import { useInFront } from '../../hooks/useInFront';
import { createVaultForm, isVaultIncluded, type VaultForm } from '../../platform/vault/form';
import { InFront } from '../../platform/vault/inFront';
import { canReveal, reveal, SecureInput } from '../../platform/vault/SecureInput';
import type { SecureFieldName } from '../../platform/vault/types';
import { Icon } from '../icons/Icon';
import { Field, FieldBox } from '../ui/Field';
import { Press } from '../ui/Press';
import { Text } from '../ui/Text';

/**
 * Pass the form to `SecureForm`, and call its `submit` to send the fields to the vault. Forms for cards and documents
 * need the operation `submitData`.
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

const VaultFormContext = createContext<VaultForm | undefined>(undefined);

/** All secure fields inside are sent in one request. */
export function SecureForm({ form, children }: SecureFormProps) {
  const isInFront = useInFront();
  useEffect(() => form.cover(!isInFront), [form, isInFront]);
  return (
    <VaultFormContext value={form}>
      <InFront value={isInFront}>{children}</InFront>
    </VaultFormContext>
  );
}

export interface SecureFieldProps {
  label?: string;
  errorMessage?: string;
  /** Initial text. */
  value?: string;
  placeholder?: string;
}

interface Kind {
  name: SecureFieldName;
  /** For screen readers, if there is no visible label. */
  spoken?: string;
  isOptional?: boolean;
  /** Shown in a separate box before the field. */
  before?: ReactNode;
}

/** The typed text is only sent to the vault, never to the backend. */
export function SecureField({
  label,
  errorMessage,
  value = '',
  placeholder,
  name,
  spoken = label,
  isOptional = false,
  before,
}: SecureFieldProps & Kind) {
  const [isActive, setIsActive] = useState(false);
  const [isShown, setIsShown] = useState(false);
  const isUsable = isVaultIncluded();
  const form = useContext(VaultFormContext);
  useEffect(() => form?.hold(name), [form, name]);

  return (
    <Field label={label} errorMessage={errorMessage}>
      <FieldBox
        before={before}
        errorMessage={errorMessage}
        isActive={isActive}
        background={isUsable ? 'white' : 'grey80'}
      >
        {isUsable ? (
          <SecureInput
            name={name}
            isOptional={isOptional}
            value={value}
            placeholder={placeholder}
            label={spoken}
            hasError={!!errorMessage}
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
      </FieldBox>
    </Field>
  );
}
