import type { StyleProp, ViewStyle } from 'react-native';

/** Positions go from 0 (left) to 1 (right). */
type Stop = readonly [color: string, position: number];

export interface GradientProps {
  stops: readonly [Stop, Stop, ...Stop[]];
  style?: StyleProp<ViewStyle>;
}
