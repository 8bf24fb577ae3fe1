/*
 * Draws one bar that rises from the bottom of a clipped frame. The frame has its full height from
 * the start, so the layout around it doesn't move; only the fill inside is shifted by a transform.
 * Inside a `StillCharts` context that is on, the bar is drawn in its final place at once.
 */
import { useContext, useEffect, useRef } from 'react';
import { Animated, type ViewStyle } from 'react-native';
import { type Color, colorValue, type Radius, radii } from '../../constants/tokens';
import { useNativeDriver } from '../../platform/motion';
import { randomNumInRange } from '../../utils/records';
import { Stack } from '../ui/Stack';
import { StillCharts } from './stillCharts';

interface AnimatedBarProps {
  height: number;
  /** Height of the fill. The frame shows the rest. */
  partialFillHeight?: number;
  /** Colour of the frame behind a partial fill. */
  partialFillColor?: Color;
  fadeOut?: boolean;
  color?: Color;
  borderRadius?: Radius;
  borderStyleDashed?: boolean;
  borderTopRadius?: boolean;
  borderBottomRadius?: boolean;
}

const WIDTH = 25;
const radiusOf = (radius: Radius) => (typeof radius === 'number' ? radius : radii[radius]);

type Corners = Pick<AnimatedBarProps, 'borderTopRadius' | 'borderBottomRadius'>;

/**
 * A rounded end takes precedence over `all`: as soon as one of the two flags is set, the general
 * radius is ignored, and the other end stays square.
 */
function corners({ borderTopRadius, borderBottomRadius }: Corners, all?: Radius): ViewStyle {
  const end = radii.br20;
  if (!borderTopRadius && !borderBottomRadius)
    return all === undefined ? {} : { borderRadius: radiusOf(all) };
  return {
    ...(borderTopRadius && { borderTopLeftRadius: end, borderTopRightRadius: end }),
    ...(borderBottomRadius && { borderBottomLeftRadius: end, borderBottomRightRadius: end }),
  };
}

/** The random delay makes the bars of a chart rise one after the other. */
export function AnimatedBar({
  height,
  partialFillHeight,
  partialFillColor,
  fadeOut = false,
  color = 'kivoLimeDark',
  borderRadius = 'br50',
  borderStyleDashed,
  ...ends
}: AnimatedBarProps) {
  // Compared with undefined, so that a fill of 0 still counts as partial and shows an empty frame.
  const isPartial = partialFillHeight !== undefined;
  const isStill = useContext(StillCharts);
  // How far the fill has risen. It is shifted down by `height - lifted`: a bar of 100 starts 100
  // lower, hidden by the frame's `overflow`, and is in place when `lifted` reaches 100.
  const lifted = useRef(new Animated.Value(isStill ? height : 0)).current;

  useEffect(() => {
    if (isStill) return;
    const timer = setTimeout(
      () => Animated.spring(lifted, { toValue: height, useNativeDriver }).start(),
      50 * Math.round(randomNumInRange(1, 10)),
    );
    // Without this, a bar that is removed or gets a new height during its delay would still start
    // the outdated animation.
    return () => clearTimeout(timer);
  }, [height, lifted, isStill]);

  const fill = {
    width: WIDTH,
    height: isPartial ? partialFillHeight : height,
    backgroundColor: colorValue(color),
    opacity: fadeOut ? 0.6 : 1,
    transform: [{ translateY: Animated.subtract(height, lifted) }],
  };
  return (
    <Stack
      width={WIDTH}
      height={height}
      align="center"
      justify="end"
      background={partialFillColor}
      style={[
        { overflow: 'hidden' },
        corners(ends, borderRadius),
        borderStyleDashed && { borderWidth: 2, borderStyle: 'dashed', borderColor: '#00BD63' },
      ]}
    >
      <Animated.View style={[fill, corners(ends, isPartial ? undefined : borderRadius)]} />
    </Stack>
  );
}
