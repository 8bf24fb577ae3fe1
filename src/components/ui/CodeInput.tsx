import type { Ref } from 'react';
import { Platform, StyleSheet, TextInput } from 'react-native';

interface CodeInputProps {
  ref?: Ref<TextInput>;
  value: string;
  length: number;
  label: string;
  isSecret?: boolean;
  isInvalid?: boolean;
  onChangeText: (code: string) => void;
  onSubmitEditing?: () => void;
  onFocus: () => void;
  onBlur: () => void;
}

/**
 * The real text field under the cells of a code. A single field lets the phone fill in the code from a message, and the
 * user can paste it.
 */
export const CodeInput = ({ length, label, isSecret, isInvalid, onChangeText, ...props }: CodeInputProps) => (
  <TextInput
    {...props}
    // A code that is copied from a message can contain spaces. `maxLength` would count them and cut off the code.
    onChangeText={(text) => {
      const code = text.replace(/\s/g, '');
      if (code !== props.value && code.length <= length) onChangeText(code);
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

// iOS ignores touches on views with an opacity below 0.01, and rounding can make 0.01 itself too small.
const opacity = Platform.OS === 'ios' ? 0.02 : 0;

const styles = StyleSheet.create({
  field: { ...StyleSheet.absoluteFill, opacity, fontSize: 16 },
});
