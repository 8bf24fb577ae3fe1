import { decimalSign } from '../../platform/locale';
import { latinDigits } from '../../utils/digits';

/** The decimal sign of keyboards with Arabic or Persian digits. */
const ARABIC_SIGN = '\u066b';

/**
 * Keyboards have the digits and the decimal sign of the phone's region or of their own language. ".75" becomes "0.75",
 * and "07" becomes "7".
 */
const plainAmount = (text: string) =>
  latinDigits(text)
    .replace(ARABIC_SIGN, '.')
    .replace(decimalSign(), '.')
    .replace(/^(?=\.)/, '0')
    .replace(/^0+(?=\d)/, '');

/** Props for a text field with an amount in dollars. `onType` gets a text that `isAmountText` can check. */
export const decimalPad = (onType: (text: string) => unknown) => ({
  keyboardType: 'decimal-pad' as const,
  onChangeText: (text: string) => void onType(plainAmount(text)),
});
