import { createContext, type ReactNode, useContext, useEffect, useState } from 'react';
import type { KeyboardTypeOptions, TextInputProps } from 'react-native';
import { Collector, type SecureFieldName } from '../../platform/vault/collector';
import { Icon } from '../icons/Icon';
import { Press } from '../ui/Press';
import { TextField } from '../ui/TextField';

const Form = createContext<Collector | null>(null);

/** The vault's side of one form: hand it to `SecureForm`, and submit it when the person goes on. */
export const useCollector = (): Collector => useState(() => new Collector())[0];

/** The secure fields inside are sent together. */
export const SecureForm = ({ collector, children }: { collector: Collector; children: ReactNode }) => (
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
  'aria-label'?: string;
  /** Puts the signs that belong between the typed ones. */
  format?: (text: string) => string;
  keyboardType?: KeyboardTypeOptions;
  autoComplete?: TextInputProps['autoComplete'];
  autoCapitalize?: TextInputProps['autoCapitalize'];
  maxLength?: number;
  isOptional?: boolean;
  /** Hidden until the person asks to see it. */
  isHidden?: boolean;
  left?: ReactNode;
}

/** A field whose text goes to the vault and nowhere else. */
export function SecureField({
  label,
  error,
  value = '',
  placeholder,
  name,
  format = (text) => text,
  isOptional = false,
  isHidden = false,
  left,
  ...input
}: SecureFieldProps & Kind) {
  const collector = useContext(Form);
  const [text, setText] = useState('');
  const [isShown, setIsShown] = useState(false);

  const type = (next: string) => {
    const written = format(next);
    setText(written);
    collector?.type(name, written);
  };
  useEffect(() => collector?.register(name, !isOptional), [collector, name, isOptional]);
  useEffect(() => type(value), [collector, value]);

  return (
    <TextField
      label={label}
      error={error}
      placeholder={placeholder}
      value={text}
      onChangeText={type}
      autoCorrect={false}
      spellCheck={false}
      secureTextEntry={isHidden && !isShown}
      left={left}
      right={
        isHidden && (
          <Press
            label={isShown ? 'Hide' : 'Show'}
            aria-pressed={isShown}
            size={44}
            center
            onPress={() => setIsShown(!isShown)}
          >
            <Icon name={isShown ? 'eyeHide' : 'eyeShow'} size={22} color="grey20" />
          </Press>
        )
      }
      {...input}
    />
  );
}
