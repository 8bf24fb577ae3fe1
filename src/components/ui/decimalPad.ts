import { decimalSign } from '../../platform/locale';
import { latinDigits } from '../../utils/digits';

/** The decimal sign of keyboards with Arabic or Persian digits. */
const ARABIC_SIGN = '\u066b';

/**
 * Keyboards have the digits and the decimal sign of the phone's region or of their own language. ".75" becomes "0.75".
 * Leading zeros stay: a user who changes 100 to 200 deletes the 1 first.
 */
const plainAmount = (text: string) =>
  latinDigits(text)
    .replace(ARABIC_SIGN, '.')
    .replace(decimalSign(), '.')
    .replace(/^(?=\.)/, '0');

/** Props for a text field with an amount in dollars. `onType` gets a text that `isAmountText` can check. */
export const decimalPad = (onType: (text: string) => unknown) => ({
  keyboardType: 'decimal-pad' as const,
  onChangeText: (text: string) => void onType(plainAmount(text)),
});
