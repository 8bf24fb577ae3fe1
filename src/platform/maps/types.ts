import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

export interface Spot {
  latitude: number;
  longitude: number;
}

type RenderMarker = (redraw?: () => void) => ReactNode;

export interface RouteMapProps {
  from: Spot;
  to: Spot;
  /** Rendered above its spot. Has to call `redraw`, if given, when an image in it has loaded. */
  fromMark: RenderMarker;
  toMark: RenderMarker;
  /** The height of both markers. */
  markHeight: number;
  /** Disables scrolling and zooming. */
  isStill?: boolean;
  style?: StyleProp<ViewStyle>;
}
