import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

export interface Spot {
  latitude: number;
  longitude: number;
}

export interface RouteMapProps {
  from: Spot;
  to: Spot;
  /** Drawn above its spot. */
  fromMark: ReactNode;
  toMark: ReactNode;
  /** Of both. */
  markHeight: number;
  /** A picture rather than a map to look around on. */
  isStill?: boolean;
  style?: StyleProp<ViewStyle>;
}
