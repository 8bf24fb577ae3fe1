import { decimalSign } from '../../platform/locale';

/**
 * Props for a text field with an amount in dollars. In regions that write "12,50", the number keyboard has a comma
 * instead of a point, and users there couldn't type cents without this.
 */
export const decimalPad = (onType: (text: string) => unknown) => ({
  keyboardType: 'decimal-pad' as const,
  onChangeText: (text: string) => void onType(decimalSign() === ',' ? text.replace(',', '.') : text),
});
