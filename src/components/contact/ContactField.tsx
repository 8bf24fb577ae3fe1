import { useState } from 'react';
import { appPlatform } from '../../platform/device';
import { Icon } from '../icons/Icon';
import { Press } from '../ui/Press';
import { TextField } from '../ui/TextField';
import { CountryCode } from './CountryCode';
import { type ContactEntry, changeEntry, emptyEntry, isEmailEntry } from './contactEntry';

export function useContactEntry(onChange?: () => void) {
  const [entry, setEntry] = useState(emptyEntry);
  return {
    entry,
    text: entry.text,
    isEmail: isEmailEntry(entry),
    setEntry: (next: ContactEntry) => {
      setEntry(next);
      onChange?.();
    },
  };
}

interface ContactFieldProps {
  entry: ContactEntry;
  setEntry: (entry: ContactEntry) => void;
  label?: string;
  errorMessage?: string;
}

/** One field for an email address or a US phone number. */
export function ContactField({
  entry,
  setEntry,
  label = 'Enter email or phone',
  errorMessage,
}: ContactFieldProps) {
  const isEmail = isEmailEntry(entry);
  const canClear = !errorMessage && entry.text.length >= 3;
  return (
    <TextField
      label={label}
      errorMessage={errorMessage}
      value={entry.text}
      onChangeText={(text) => setEntry(changeEntry(entry, text))}
      onKeyPress={({ nativeEvent }) => {
        if (nativeEvent.key === 'Backspace' && entry.text.length <= 1)
          setEntry({ ...entry, isPlusTyped: false });
      }}
      maxLength={isEmail ? 48 : undefined}
      autoFocus
      autoCapitalize="none"
      autoCorrect={false}
      autoComplete="username"
      spellCheck={false}
      keyboardType={appPlatform === 'android' ? 'visible-password' : 'default'}
      left={(!isEmail || (entry.isPlusTyped && !entry.text)) && <CountryCode />}
      right={
        canClear && (
          <Press label="Clear" onPress={() => setEntry(emptyEntry)}>
            <Icon name="close" size={14} color="grey30" />
          </Press>
        )
      }
    />
  );
}
