import { useState } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import type { Color } from '../../constants/tokens';
import { Stack } from '../ui/Stack';

interface DashProps {
  style?: StyleProp<ViewStyle>;
  vertical?: boolean;
  dashGap?: number;
  dashLength?: number;
  dashThickness?: number;
  dashColor?: Color;
}

export function Dash({
  style,
  vertical = false,
  dashGap = 6,
  dashLength = 6,
  dashThickness = 2,
  dashColor = 'primary',
}: DashProps) {
  const [length, setLength] = useState(0);
  const along = vertical ? 'height' : 'width';
  const across = vertical ? 'width' : 'height';
  const dash = {
    [across]: dashThickness,
    [along]: dashLength,
    [vertical ? 'marginBottom' : 'marginRight']: dashGap,
    flexShrink: 0,
  };
  return (
    <Stack
      row={!vertical}
      onLayout={({ nativeEvent }) => setLength(nativeEvent.layout[along])}
      style={[{ [across]: dashThickness, [along]: dashLength }, style]}
    >
      {Array.from({ length: Math.ceil(length / (dashGap + dashLength)) }, (_, index) => (
        <Stack key={index} background={dashColor} style={dash} />
      ))}
    </Stack>
  );
}
