import { createContext, type ReactNode, useContext, useEffect, useState } from 'react';
import { colors, textStyle } from '../../constants/tokens';
import { createCollector, isVaultIncluded } from '../../platform/vault';
import { SecureInput } from '../../platform/vault/SecureInput';
import type { FormCollector, SecureFieldName } from '../../platform/vault/types';
import { Icon } from '../icons/Icon';
import { FieldFrame, fieldBorder } from '../ui/FieldFrame';
import { Press } from '../ui/Press';
import { Stack } from '../ui/Stack';
import { Text } from '../ui/Text';

const Form = createContext<FormCollector | null>(null);

/** The vault's side of one form: hand it to `SecureForm`, and submit it when the person goes on. */
export function useCollector(): FormCollector {
  const [collector] = useState(createCollector);
  useEffect(() => () => collector.close(), [collector]);
  return collector;
}

/** The secure fields inside are sent together. */
export const SecureForm = ({ collector, children }: { collector: FormCollector; children: ReactNode }) => (
  <Form.Provider value={collector}>{children}</Form.Provider>
);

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
  /** Hidden until the person asks to see it. */
  isHidden?: boolean;
  left?: ReactNode;
}

const { fontFamily, fontSize = 17 } = textStyle('text70 regular');

/** A field whose text goes to the vault and nowhere else. */
export function SecureField({
  label,
  error,
  value = '',
  placeholder,
  name,
  spoken = label,
  isOptional = false,
  isHidden = false,
  left,
}: SecureFieldProps & Kind) {
  const collector = useContext(Form);
  const [isActive, setIsActive] = useState(false);
  const [isShown, setIsShown] = useState(false);
  const isUsable = collector && isVaultIncluded();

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
            collector={collector}
            name={name}
            isOptional={isOptional}
            isHidden={isHidden && !isShown}
            value={value}
            placeholder={placeholder}
            label={spoken}
            hasError={!!error}
            onActive={setIsActive}
            color={colors.primary}
            fontFamily={fontFamily ?? 'sans-serif'}
            fontSize={fontSize}
          />
        ) : (
          <Text preset="small" color="secondary">
            Not available in this version
          </Text>
        )}
        {isHidden && isUsable && (
          <Press
            label={isShown ? 'Hide' : 'Show'}
            aria-pressed={isShown}
            size={44}
            center
            onPress={() => setIsShown(!isShown)}
          >
            <Icon name={isShown ? 'eyeHide' : 'eyeShow'} size={22} color="grey20" />
          </Press>
        )}
      </Stack>
    </FieldFrame>
  );
}
