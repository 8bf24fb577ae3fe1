import { TextInput, type TextStyle } from 'react-native';
import { colors, textStyle } from '../../constants/tokens';
import { isAmountText } from '../../utils/money';
import { Stack } from './Stack';
import { Text } from './Text';

interface AmountFieldProps {
  /** Text for as long as somebody types: "12." is on its way to "12.50". */
  value: string;
  onChange: (text: string) => void;
  autoFocus?: boolean;
  disabled?: boolean;
}

const LONGEST = 6;
const SIZE = 64;
/** Of the digits, in their own height; a point is half as wide. */
const DIGIT = 0.66;

const input = { ...textStyle('xxlarge'), padding: 0, outlineStyle: 'none' } as unknown as TextStyle;

/** Browsers give a field the width of twenty letters, whatever stands in it. */
const widthOf = (text: string) =>
  Math.ceil([...text].reduce((width, sign) => width + (sign === '.' ? DIGIT / 2 : DIGIT) * SIZE, 6));

/** The amount that a page is about, typed in large digits. What is no amount isn't taken. */
export const AmountField = ({ value, onChange, autoFocus, disabled }: AmountFieldProps) => (
  <Stack row center>
    <Text preset="xxlarge" color={value ? 'primary' : 'grey40'} aria-hidden>
      $
    </Text>
    <TextInput
      aria-label="Amount in dollars"
      allowFontScaling={false}
      value={value}
      onChangeText={(text) => isAmountText(text) && onChange(text)}
      placeholder="0"
      placeholderTextColor={colors.grey40}
      keyboardType="decimal-pad"
      maxLength={LONGEST}
      autoFocus={autoFocus}
      editable={!disabled}
      style={[input, { width: widthOf(value || '0'), color: colors.primary }]}
    />
  </Stack>
);
