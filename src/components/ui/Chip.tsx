import type { ReactNode } from 'react';
import { Press } from './Press';
import { Text } from './Text';

interface ChipProps {
  label: string;
  selected?: boolean;
  disabled?: boolean;
  onPress?: () => unknown;
  /** Shown before the label. */
  left?: ReactNode;
}

export const Chip = ({ label, selected = false, disabled, onPress, left }: ChipProps) => (
  <Press
    label={label}
    aria-pressed={selected}
    disabled={disabled}
    onPress={onPress}
    row
    center
    gap="s2"
    px="s4"
    height={36}
    style={{ maxWidth: '100%' }}
    radius="br100"
    background={selected ? 'primary' : 'white'}
    border={selected ? 'primary' : 'grey50'}
  >
    {left}
    <Text
      preset="small medium"
      color={selected ? 'white' : disabled ? 'grey40' : 'primary'}
      numberOfLines={1}
      shrink
    >
      {label}
    </Text>
  </Press>
);
