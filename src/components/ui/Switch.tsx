import { Switch as NativeSwitch } from 'react-native';
import { colors } from '../../constants/tokens';

export interface SwitchProps {
  /** Read out; the row around it shows the words. */
  label: string;
  value: boolean;
  onChange?: (value: boolean) => unknown;
  disabled?: boolean;
}

/** On or off, at once. */
export const Switch = ({ label, value, onChange, disabled }: SwitchProps) => (
  <NativeSwitch
    aria-label={label}
    value={value}
    onValueChange={(next) => void onChange?.(next)}
    disabled={disabled}
    trackColor={{ false: colors.grey50, true: colors.primary }}
    thumbColor={colors.white}
  />
);
