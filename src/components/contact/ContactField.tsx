/*
 * Shows a contact entry in a text field and turns each edit into the next entry. The typed text
 * goes through `changeEntry` together with the current entry, and the result goes to `setEntry`,
 * so the field shows the reformatted text and not the raw input. The hook can hold that state for
 * a screen.
 */
import { useState } from 'react';
import { appPlatform } from '../../platform/device';
import { Icon } from '../icons/Icon';
import { Press } from '../ui/Press';
import { TextField } from '../ui/TextField';
import { CountryCode } from './CountryCode';
import { type ContactEntry, changeEntry, emptyEntry } from './contactEntry';

export function useContactEntry(onChange?: () => void) {
  const [entry, setEntry] = useState(emptyEntry);
  return {
    entry,
    text: entry.text,
    isEmail: entry.isEmail,
    // `onChange` runs before the next render, so a callback that reads `entry` still sees the old
    // one.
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
  // Numbers of other countries are shown with their own country code.
  const isUsNumber = !entry.isEmail && !entry.text.includes('+');
  const canClear = !errorMessage && entry.text.length >= 3;
  return (
    <TextField
      label={label}
      errorMessage={errorMessage}
      value={entry.text}
      onChangeText={(text) => setEntry(changeEntry(entry, text))}
      onKeyPress={({ nativeEvent }) => {
        // After "+" the text is empty, so Backspace changes nothing and `onChangeText` can't
        // report it. This key press is what removes the country code again.
        if (nativeEvent.key === 'Backspace' && entry.isPlusTyped) setEntry(emptyEntry);
      }}
      maxLength={entry.isEmail ? 48 : undefined}
      autoFocus
      autoCapitalize="none"
      autoCorrect={false}
      autoComplete="username"
      spellCheck={false}
      keyboardType={appPlatform === 'android' ? 'visible-password' : 'default'}
      left={(isUsNumber || entry.isPlusTyped) && <CountryCode />}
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
