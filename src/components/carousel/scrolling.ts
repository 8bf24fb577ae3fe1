import type { Animated } from 'react-native';

// Styles that follow the scroll offset `x`. `width` is the width of a slide.

/** All slides share one background, whose colour changes while scrolling. */
export const backgroundAt = (x: Animated.Value, palette: string[], width: number) =>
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

/** A picture that scrolls in is partly visible from the start. One that scrolls out fades out completely. */
export const pictureOpacityAt = (x: Animated.Value, index: number, width: number) =>
  x.interpolate({
    inputRange: [-(index + 1) * width, index * width, (index + 1) * width],
    outputRange: [0, 1, 0],
    extrapolate: 'clamp',
  });
