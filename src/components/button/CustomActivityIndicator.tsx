import type { ViewStyle } from 'react-native';
import { Looping } from '../ui/Looping';
import { Stack } from '../ui/Stack';

interface CustomActivityIndicatorProps {
  size?: number;
  /** For dark backgrounds. */
  inverseColor?: boolean;
}

function ring(size: number, inverse: boolean): ViewStyle {
  const side = Math.round(size * 0.36);
  return {
    width: side,
    height: side,
    borderRadius: side / 2,
    borderWidth: Math.max(2, Math.round(size / 24)),
    borderColor: inverse ? 'rgba(255, 255, 255, 0.28)' : 'rgba(0, 0, 0, 0.14)',
    borderTopColor: inverse ? '#FFFFFF' : '#000000',
  };
}

export const CustomActivityIndicator = ({
  size = 50,
  inverseColor = false,
}: CustomActivityIndicatorProps) => (
  <Stack size={size} center role="progressbar" aria-label="Loading">
    <Looping rotate={['0deg', '360deg']} ms={800} style={ring(size, inverseColor)} />
  </Stack>
);
