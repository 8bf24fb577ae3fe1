import { TextInput, type TextInputProps } from 'react-native';
import { colors, textStyle } from '../../constants/tokens';
import { screenWidth } from '../../platform/screen';
import { isAmountText } from '../../utils/money';
import { decimalPad } from './decimalPad';
import { Stack } from './Stack';
import { Text } from './Text';

interface AmountFieldProps extends Pick<TextInputProps, 'autoFocus' | 'onFocus' | 'onBlur'> {
  /** Text for as long as somebody types: "12." is on its way to "12.50". */
  value: string;
  onChange: (text: string) => void;
  /** While nothing is typed. */
  placeholder?: string;
  disabled?: boolean;
}

const LONGEST = 6;

/** The digits, in their own height, to see whether they fit; "$" and point together are as wide as one more. */
const DIGIT = 0.66;
/** On each side. The cursor, behind the last sign, has its place there. */
const MARGIN = 20;
const ROOM = screenWidth - 2 * MARGIN;

const sizeOf = (text: string) =>
  Math.min(64, Math.floor(ROOM / (DIGIT * (text.replace('.', '').length + 1))));

const look = {
  ...textStyle('xxlarge'),
  position: 'absolute',
  top: 0,
  bottom: 0,
  left: 0,
  right: -MARGIN,
  padding: 0,
  color: colors.primary,
  outlineWidth: 0,
} as const;

/** The amount that a page is about, typed in large digits. What is no amount isn't taken. */
export function AmountField({ value, onChange, placeholder = '0', disabled, ...input }: AmountFieldProps) {
  const shown = value || placeholder;
  const fontSize = sizeOf(shown);
  return (
    <Stack row center>
      <Text preset="xxlarge" color={value ? 'primary' : 'grey40'} style={{ fontSize }} aria-hidden>
        $
      </Text>
      <Stack>
        {/* A field keeps its own width, whatever it holds: the same text gives it that of the amount. */}
        <Text preset="xxlarge" style={{ fontSize, opacity: 0 }} aria-hidden>
          {shown}
        </Text>
        <TextInput
          aria-label="Amount in dollars"
          allowFontScaling={false}
          value={value}
          placeholder={placeholder}
          placeholderTextColor={colors.grey40}
          {...decimalPad((text) => isAmountText(text) && onChange(text))}
          maxLength={LONGEST}
          {...input}
          editable={!disabled}
          style={[look, { fontSize }]}
        />
      </Stack>
    </Stack>
  );
}
