import type { ViewStyle } from 'react-native';
import { Press } from './Press';
import { Stack } from './Stack';
import type { SwitchProps } from './Switch';

const gliding = { transitionProperty: 'transform', transitionDuration: '160ms' } as ViewStyle;

/** Browsers have no switch. This one has the size of the one on phones. */
export const Switch = ({ label, value, onChange, disabled }: SwitchProps) => (
  <Press
    role="switch"
    label={label}
    aria-checked={value}
    disabled={disabled}
    bounce={false}
    onPress={() => onChange?.(!value)}
    width={51}
    height={31}
    p={2}
    radius="br100"
    background={value ? 'primary' : 'grey50'}
    style={disabled && { opacity: 0.4 }}
  >
    <Stack
      size={27}
      radius="br100"
      background="white"
      shadow="sh10"
      style={[gliding, { transform: [{ translateX: value ? 20 : 0 }] }]}
    />
  </Press>
);
