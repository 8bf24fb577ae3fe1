import type { Color } from '../../constants/tokens';
import { Stack } from './Stack';
import { Text } from './Text';

interface BadgeProps {
  label: string | number;
  size?: number;
  background?: Color;
  color?: Color;
}

export const Badge = ({ label, size = 20, background = 'red20', color = 'white' }: BadgeProps) => (
  <Stack
    center
    height={size}
    px={Math.round(size / 4)}
    radius="br100"
    background={background}
    style={{ minWidth: size, alignSelf: 'flex-start' }}
  >
    <Text preset="xsmall medium" color={color} numberOfLines={1}>
      {label}
    </Text>
  </Stack>
);
