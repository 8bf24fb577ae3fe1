import type { ViewStyle } from 'react-native';
import { Stack } from '../ui/Stack';
import type { CustomActivityIndicatorProps } from './CustomActivityIndicator';
import { ring, TURN_MS } from './ring';

// The browser keeps it turning while our script is busy.
const turning = {
  animationKeyframes: { from: { transform: 'rotate(0deg)' }, to: { transform: 'rotate(360deg)' } },
  animationDuration: `${TURN_MS}ms`,
  animationIterationCount: 'infinite',
  animationTimingFunction: 'linear',
} as unknown as ViewStyle;

export function CustomActivityIndicator({ size = 50, inverseColor = false }: CustomActivityIndicatorProps) {
  return (
    <Stack size={size} center role="progressbar" aria-label="Loading">
      <Stack style={[ring(size, inverseColor), turning]} />
    </Stack>
  );
}
