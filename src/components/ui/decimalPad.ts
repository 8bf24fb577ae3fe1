import { decimalSign } from '../../platform/locale';

/**
 * Number keys for an amount in dollars. On phones of regions that write "12,50" they have a comma and no point: without
 * this nobody there could type cents.
 */
export const decimalPad = (onType: (text: string) => unknown) => ({
  keyboardType: 'decimal-pad' as const,
  onChangeText: (text: string) => void onType(decimalSign() === ',' ? text.replace(',', '.') : text),
});
