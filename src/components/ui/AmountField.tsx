import { TextInput, type TextInputProps, type TextStyle } from 'react-native';
import { colors, textStyle } from '../../constants/tokens';
import { screenWidth } from '../../platform/screen';
import { isAmountText } from '../../utils/money';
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

/** How wide the signs are, in their own height: a browser gives a field the room of twenty letters, whatever it holds. */
const widths: Record<string, number> = {
  '0': 0.66,
  '1': 0.33,
  '2': 0.59,
  '3': 0.61,
  '4': 0.61,
  '5': 0.61,
  '6': 0.65,
  '7': 0.5,
  '8': 0.65,
  '9': 0.64,
  '.': 0.21,
  $: 0.64,
};
/** Behind the last sign the cursor needs a place. */
const CURSOR = 0.06;
const ROOM = screenWidth - 40;

function measure(text: string) {
  const widthOf = (signs: string) => [...signs].reduce((sum, sign) => sum + (widths[sign] ?? 0.66), CURSOR);
  const fontSize = Math.min(64, Math.floor(ROOM / widthOf(`$${text}`)));
  // The cursor's place doesn't push the amount off its centre.
  return { fontSize, width: Math.ceil(widthOf(text) * fontSize), marginRight: -CURSOR * fontSize };
}

const look = { ...textStyle('xxlarge'), padding: 0, outlineStyle: 'none' } as unknown as TextStyle;

/** The amount that a page is about, typed in large digits. What is no amount isn't taken. */
export function AmountField({ value, onChange, placeholder = '0', disabled, ...input }: AmountFieldProps) {
  const { fontSize, ...room } = measure(value || placeholder);
  return (
    <Stack row center>
      <Text preset="xxlarge" color={value ? 'primary' : 'grey40'} style={{ fontSize }} aria-hidden>
        $
      </Text>
      <TextInput
        aria-label="Amount in dollars"
        allowFontScaling={false}
        value={value}
        onChangeText={(text) => isAmountText(text) && onChange(text)}
        placeholder={placeholder}
        placeholderTextColor={colors.grey40}
        keyboardType="decimal-pad"
        maxLength={LONGEST}
        {...input}
        editable={!disabled}
        style={[look, { fontSize, ...room, color: colors.primary }]}
      />
    </Stack>
  );
}
