import type { Animated } from 'react-native';

// What the slides and dots make of the scroll offset. The width is that of one page.

/** One colour for all slides, so that it flows over their borders. */
export const groundAt = (x: Animated.Value, palette: string[], width: number) =>
  x.interpolate({
    inputRange: palette.map((_, page) => page * width),
    outputRange: palette,
    extrapolate: 'clamp',
  });

export const dotOpacityAt = (x: Animated.Value, index: number, width: number) =>
  x.interpolate({
    inputRange: [(index - 1) * width, index * width, (index + 1) * width],
    outputRange: [0.25, 1, 0.25],
    extrapolate: 'clamp',
  });

/** A picture that comes in is partly there already; the one that leaves fades out. */
export const pictureOpacityAt = (x: Animated.Value, index: number, width: number) =>
  x.interpolate({
    inputRange: [-(index + 1) * width, index * width, (index + 1) * width],
    outputRange: [0, 1, 0],
    extrapolate: 'clamp',
  });
