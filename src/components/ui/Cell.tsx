import { Press } from './Press';
import { Stack } from './Stack';
import { Text } from './Text';

interface CellProps {
  text: string;
  label?: string;
  width: `${number}%`;
  chosen: boolean;
  disabled?: boolean;
  onPress: () => unknown;
}

/** A value in a grid, such as a day in a calendar. */
export const Cell = ({ text, label = text, width, chosen, disabled, onPress }: CellProps) => (
  <Stack width={width} center py={2}>
    <Press
      label={label}
      aria-pressed={chosen}
      disabled={disabled}
      hitSlop={0}
      onPress={onPress}
      height={44}
      center
      px="s2"
      radius="br100"
      background={chosen ? 'primary' : undefined}
      style={{ minWidth: 44 }}
    >
      <Text color={chosen ? 'white' : disabled ? 'grey50' : 'primary'}>{text}</Text>
    </Press>
  </Stack>
);
