import { type ReactNode, type Ref, useState } from 'react';
import { TextInput, type TextInputProps, type TextStyle } from 'react-native';
import { type Color, colors, textStyle } from '../../constants/tokens';
import { FieldFrame, type FieldFrameProps, fieldBorder } from './FieldFrame';
import { Stack } from './Stack';

export interface TextFieldProps
  extends FieldFrameProps,
    Omit<TextInputProps, 'editable' | 'placeholderTextColor'> {
  disabled?: boolean;
  borderColor?: Color;
  /** Before and after the text: a flag, a sign, an icon. */
  left?: ReactNode;
  right?: ReactNode;
  ref?: Ref<TextInput>;
}

const HEIGHT = 48;

// The frame shows where the cursor is, so the browser's own ring inside it goes.
const input = { flex: 1, padding: 0, color: colors.primary, outlineStyle: 'none' } as unknown as TextStyle;

/** A line of text to type; with `multiline` a box. */
export function TextField({
  label,
  error,
  hint,
  disabled = false,
  borderColor,
  left,
  right,
  style,
  multiline,
  onFocus,
  onBlur,
  ...props
}: TextFieldProps) {
  const [isActive, setIsActive] = useState(false);
  // React Native's types don't know it, browsers read it out.
  const invalid = { 'aria-invalid': !!error };
  return (
    <FieldFrame label={label} error={error} hint={hint}>
      <Stack
        row
        align={multiline ? 'start' : 'center'}
        gap="s2"
        px="s4"
        height={multiline ? 120 : HEIGHT}
        py={multiline ? 's3' : 's0'}
        radius="br30"
        border={error || isActive ? fieldBorder(error, isActive) : (borderColor ?? fieldBorder())}
        background={disabled ? 'grey80' : 'white'}
      >
        {left}
        <TextInput
          allowFontScaling={false}
          aria-label={label ?? props.placeholder}
          {...invalid}
          {...props}
          multiline={multiline}
          editable={!disabled}
          placeholderTextColor={colors.grey30}
          onFocus={(event) => {
            setIsActive(true);
            onFocus?.(event);
          }}
          onBlur={(event) => {
            setIsActive(false);
            onBlur?.(event);
          }}
          style={[
            textStyle('text70 regular'),
            input,
            multiline && { height: '100%', textAlignVertical: 'top' },
            disabled && { color: colors.grey30 },
            style,
          ]}
        />
        {right}
      </Stack>
    </FieldFrame>
  );
}
