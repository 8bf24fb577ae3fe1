import type { ReactNode } from 'react';
import { Icon } from '../icons/Icon';
import { Press } from './Press';
import { Stack } from './Stack';
import { Text } from './Text';

interface TickProps {
  /** For screen readers. It is also shown, unless there are `children`. */
  label: string;
  checked: boolean;
  onChange?: (checked: boolean) => unknown;
  disabled?: boolean;
  /** For rows that show the label themselves. */
  hideLabel?: boolean;
  children?: ReactNode;
}

interface Kind {
  role: 'checkbox' | 'radio';
  mark: (props: { checked: boolean; disabled: boolean }) => ReactNode;
}

function Tick({
  role,
  mark,
  label,
  checked,
  onChange,
  disabled = false,
  hideLabel,
  children,
}: TickProps & Kind) {
  return (
    <Press
      role={role}
      label={label}
      aria-checked={checked}
      disabled={disabled}
      bounce={false}
      onPress={() => (role === 'radio' && checked ? undefined : onChange?.(!checked))}
      row
      align="center"
      gap="s3"
      style={{ minHeight: 44, minWidth: 24 }}
    >
      {mark({ checked, disabled })}
      {!hideLabel &&
        (children ?? (
          <Text shrink color={disabled ? 'grey40' : 'primary'}>
            {label}
          </Text>
        ))}
    </Press>
  );
}

const Box = ({ checked, disabled }: { checked: boolean; disabled: boolean }) => (
  <Stack
    size={24}
    radius={7}
    center
    background={checked ? (disabled ? 'grey50' : 'primary') : 'white'}
    border={checked ? (disabled ? 'grey50' : 'primary') : disabled ? 'grey60' : 'grey40'}
  >
    {checked && <Icon name="checkmark" size={16} color="white" />}
  </Stack>
);

const Ring = ({ checked, disabled }: { checked: boolean; disabled: boolean }) => (
  <Stack
    size={24}
    radius="br100"
    background="white"
    style={{
      borderWidth: checked ? 7 : 1,
      borderColor: disabled ? '#B7B7B7' : checked ? '#000000' : '#8F8F8F',
    }}
  />
);

export const Checkbox = (props: TickProps) => <Tick {...props} role="checkbox" mark={Box} />;

/** Tapping a selected radio button doesn't deselect it. */
export const Radio = (props: TickProps) => <Tick {...props} role="radio" mark={Ring} />;
