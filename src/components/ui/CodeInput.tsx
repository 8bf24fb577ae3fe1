import type { Ref } from 'react';
import { Platform, StyleSheet, TextInput } from 'react-native';
import { latinDigits } from '../../utils/digits';

interface CodeInputProps {
  ref?: Ref<TextInput>;
  value: string;
  length: number;
  /** The next digits begin a new code, wherever the cursor is. Until then, the cells show the old one. */
  startsOver?: boolean;
  label: string;
  isSecret?: boolean;
  isInvalid?: boolean;
  onChangeText: (code: string) => void;
  onSubmitEditing?: () => void;
  onFocus: () => void;
  onBlur: () => void;
}

/**
 * The code in a typed or pasted text. A copied message, such as "Your code is 5847", contains it as the first number of
 * that length. Other characters stay, so that the screen can tell the user that only digits are allowed.
 */
function codeIn(typed: string, length: number): string | undefined {
  const text = latinDigits(typed);
  const compact = text.replace(/\s/g, '');
  if (compact.length <= length) return compact;
  return text.match(/\d+/g)?.find((digits) => digits.length === length);
}

/**
 * The real text field under the cells of a code. A single field lets the phone fill in the code from a message, and the
 * user can paste it.
 */
export function CodeInput({
  value,
  length,
  startsOver,
  label,
  isSecret,
  isInvalid,
  onChangeText,
  ...props
}: CodeInputProps) {
  const text = startsOver ? '' : value;
  return (
    <TextInput
      {...props}
      value={text}
      // No `maxLength`: it would cut off a code that is pasted with spaces or with its message.
      onChangeText={(typed) => {
        const code = codeIn(typed, length);
        if (code !== undefined && code !== text) onChangeText(code);
      }}
      // If the field is empty but the cells show a code, there is no text to delete and so no change to report.
      onKeyPress={(event) => {
        if (text === value || event.nativeEvent.key !== 'Backspace') return;
        // Browsers would delete a second digit, from the new value.
        event.preventDefault();
        onChangeText(value.slice(0, -1));
      }}
      // In browsers the field keeps the focus, so that the user can type again after a wrong code.
      blurOnSubmit={Platform.OS !== 'web'}
      aria-label={label}
      aria-invalid={isInvalid}
      inputMode="numeric"
      // Keeps a PIN from being read out or learned by the phone's keyboard. Browsers would offer to save it as a
      // password.
      secureTextEntry={isSecret && Platform.OS !== 'web'}
      autoComplete={isSecret ? 'off' : 'one-time-code'}
      textContentType={isSecret ? 'none' : 'oneTimeCode'}
      allowFontScaling={false}
      caretHidden
      style={styles.field}
    />
  );
}

// TalkBack doesn't find views with an opacity of 0. iOS ignores touches on views with an opacity below 0.01, and rounding
// can make 0.01 itself too small.
const opacity = Platform.OS === 'web' ? 0 : 0.02;

const styles = StyleSheet.create({
  field: {
    ...StyleSheet.absoluteFill,
    opacity,
    fontSize: 16,
    // The text lies to the left of the cells. So a tap on them places the cursor after it, where the next digit belongs.
    left: -48,
    // In browsers, a tap above the line of text places the cursor before it, so the line is as high as the cells.
    ...(Platform.OS === 'web' && { lineHeight: 60 }),
  },
});
