import { LinearGradient } from 'expo-linear-gradient';
import type { GradientProps } from './types';

export const Gradient = ({ stops, style }: GradientProps) => (
  <LinearGradient
    start={{ x: 0, y: 0 }}
    end={{ x: 1, y: 0 }}
    colors={[stops[0][0], stops[1][0], ...stops.slice(2).map(([color]) => color)]}
    locations={[stops[0][1], stops[1][1], ...stops.slice(2).map(([, position]) => position)]}
    style={style}
  />
);
