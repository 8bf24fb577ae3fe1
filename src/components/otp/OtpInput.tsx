import { type Ref, useEffect, useRef, useState } from 'react';
import type { TextInput } from 'react-native';
import { CodeInput } from '../ui/CodeInput';
import { Stack } from '../ui/Stack';
import { Text } from '../ui/Text';

export const CODE_LENGTH = 4;

interface OtpInputProps {
  otp: string;
  setOtp: (otp: string) => void;
  onFilled?: (otp: string) => void;
  onChanged?: (otp: string) => void;
  /** Called for the keyboard's return key. */
  onSubmit?: () => void;
  /** For a code that was refused: the next digits begin a new one. */
  startsOver?: boolean;
  otpInputRef?: Ref<{ focus(): void }>;
  isError?: boolean;
  /** For PINs: shows dots, and keeps the keyboard from suggesting a code. */
  isSecret?: boolean;
  label?: string;
}

export function OtpInput({
  otp,
  setOtp,
  onFilled,
  onChanged,
  onSubmit,
  startsOver,
  otpInputRef,
  isError,
  isSecret,
  label = 'Code',
}: OtpInputProps) {
  const input = useRef<TextInput>(null);
  const [isFocused, setIsFocused] = useState(false);

  useEffect(() => {
    const focus = () => input.current?.focus();
    const handle = { focus };
    if (typeof otpInputRef === 'function') otpInputRef(handle);
    else if (otpInputRef) otpInputRef.current = handle;
    focus();
    // Some keyboards don't open while the screen is still moving in.
    const timer = setTimeout(focus, 400);
    return () => clearTimeout(timer);
  }, [otpInputRef]);

  function change(code: string) {
    setOtp(code);
    onChanged?.(code);
    if (code.length === CODE_LENGTH) onFilled?.(code);
  }

  return (
    <Stack row gap="s3" style={{ alignSelf: 'flex-start' }}>
      {Array.from({ length: CODE_LENGTH }, (_, index) => {
        const isNext = isFocused && index === (startsOver ? 0 : Math.min(otp.length, CODE_LENGTH - 1));
        return (
          <Stack
            key={index}
            width={56}
            height={60}
            center
            radius="br30"
            border={isError ? 'red30' : isNext ? 'primary' : 'grey50'}
            aria-hidden
          >
            <Text preset="h2">{otp[index] ? (isSecret ? '•' : otp[index]) : ''}</Text>
          </Stack>
        );
      })}
      <CodeInput
        ref={input}
        value={otp}
        length={CODE_LENGTH}
        startsOver={startsOver}
        label={label}
        isSecret={isSecret}
        isInvalid={isError}
        onChangeText={change}
        onSubmitEditing={onSubmit}
        onFocus={() => setIsFocused(true)}
        onBlur={() => setIsFocused(false)}
      />
    </Stack>
  );
}
