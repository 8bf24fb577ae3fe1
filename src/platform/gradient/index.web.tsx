import { View, type ViewStyle } from 'react-native';
import type { GradientProps } from './types';

export function Gradient({ stops, style }: GradientProps) {
  const colors = stops.map(([color, position]) => `${color} ${position * 100}%`).join(', ');
  const backgroundImage = `linear-gradient(to right, ${colors})`;
  return <View style={[style, { backgroundImage } as unknown as ViewStyle]} />;
}
