import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

export interface Spot {
  latitude: number;
  longitude: number;
}

type DrawMark = (redraw?: () => void) => ReactNode;

export interface RouteMapProps {
  from: Spot;
  to: Spot;
  /** Drawn above its spot. It calls `redraw`, where there is one, when a picture in it has loaded. */
  fromMark: DrawMark;
  toMark: DrawMark;
  /** Of both. */
  markHeight: number;
  /** A picture rather than a map to look around on. */
  isStill?: boolean;
  style?: StyleProp<ViewStyle>;
}
