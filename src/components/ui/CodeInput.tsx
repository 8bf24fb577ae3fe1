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

/** The one real field under the cells of a code: the phone can fill it in from a message, and it can be pasted into. */
export const CodeInput = ({ length, label, isSecret, isInvalid, onChangeText, ...props }: CodeInputProps) => (
  <TextInput
    {...props}
    // Blanks come along when a code is copied from a message. A `maxLength` would count them, and cut the code.
    onChangeText={(text) => {
      const code = text.replace(/\s/g, '');
      if (code !== props.value && code.length <= length) onChangeText(code);
    }}
    // Whoever has no phone goes on typing, should the code be wrong.
    blurOnSubmit={Platform.OS !== 'web'}
    aria-label={label}
    aria-invalid={isInvalid}
    inputMode="numeric"
    // Neither spoken nor learned by the phone's keyboard. A browser would offer to save it as a password.
    secureTextEntry={isSecret && Platform.OS !== 'web'}
    autoComplete={isSecret ? 'off' : 'one-time-code'}
    textContentType={isSecret ? 'none' : 'oneTimeCode'}
    allowFontScaling={false}
    caretHidden
    style={styles.field}
  />
);

// iOS gives no touches below 0.01, and 0.01 itself becomes a little less on its way there.
const opacity = Platform.OS === 'ios' ? 0.02 : 0;

const styles = StyleSheet.create({
  field: { ...StyleSheet.absoluteFill, opacity, fontSize: 16 },
});
