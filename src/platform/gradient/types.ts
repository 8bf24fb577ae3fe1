import type { StyleProp, ViewStyle } from 'react-native';

/** A colour, and where it is pure: 0 is the left end, 1 the right one. */
type Stop = readonly [color: string, place: number];

export interface GradientProps {
  stops: readonly [Stop, Stop, ...Stop[]];
  style?: StyleProp<ViewStyle>;
}
