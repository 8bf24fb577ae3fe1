/*
 * Shows a value as a needle over an arc of coloured segments. The effect turns `value`, or random
 * low numbers while loading, into springs on one animated number, and that number is mapped to the
 * angle of the needle. The number lives in a ref, so each spring starts from where the needle is.
 * A placeholder has neither needle nor colours.
 */
import { useEffect, useRef } from 'react';
import { Animated, StyleSheet } from 'react-native';
import { type Color, colorValue } from '../../constants/tokens';
import { useNativeDriver } from '../../platform/motion';
import { screenWidth } from '../../platform/screen';
import { randomNumInRange } from '../../utils/records';
import { Circle, Path, Svg } from '../icons/shapes';
import { Stack } from '../ui/Stack';
import { Text } from '../ui/Text';
import { arcPath } from './arc';

interface GaugeMeterProps {
  /** From 0 at the left end to 1 at the right end. */
  value: number;
  /** For screen readers. */
  label: string;
  /** Lets the needle tremble near the low end. */
  isLoading?: boolean;
  size?: number;
  strokeWidth?: number;
  /** Shows a grey gauge with a question mark, because there is no value yet. */
  placeholder?: boolean;
}

/** The ends of the arc, in degrees from the top. */
const [START, END] = [-126, 126];
const SEGMENTS: Color[] = ['#EB3B3B', '#FF9F3A', '#FCE516', '#18D45C'];
/**
 * 252 degrees over four colours gives 63 each, so the first segment runs from -126 to -63. The
 * colours also serve as keys and must differ.
 */
const SEGMENT = (END - START) / SEGMENTS.length;
const TICK_MS = 50;
/**
 * The needle reaches this far beyond the square of the gauge. With a size of 160 it is 184 long
 * and starts at -12, so its middle is at 80, the centre.
 */
const BEYOND = 12;
const HUB = 6;

export function GaugeMeter({
  value,
  label,
  isLoading = false,
  size = screenWidth * 0.6,
  strokeWidth = 32,
  placeholder = false,
}: GaugeMeterProps) {
  const shown = useRef(new Animated.Value(0)).current;
  const centre = size / 2;
  // The stroke is centred on its path, so half of it lies outside this radius. A size of 160 with
  // a stroke of 20 gives 70, and the arc just touches the edge.
  const radius = (size - strokeWidth) / 2;

  useEffect(() => {
    const turn = (toValue: number) => Animated.spring(shown, { toValue, useNativeDriver }).start();
    // `clearInterval` ends the timeout as well, since both kinds of timer share their ids. `value
    // || 0` also turns NaN into 0.
    const timer = isLoading
      ? setInterval(() => turn(randomNumInRange(0, 0.3)), TICK_MS)
      : setTimeout(() => turn(value || 0), TICK_MS);
    return () => clearInterval(timer);
  }, [value, isLoading]);
  // Kept apart from the effect above, so that the spring is stopped on unmount and not at each new
  // value.
  useEffect(() => () => shown.stopAnimation(), []);

  // 0.78 becomes about 71 degrees, which is in the last segment. Values outside 0 to 1 are not
  // clamped and turn the needle past the ends.
  const rotate = shown.interpolate({ inputRange: [0, 1], outputRange: ['-126deg', '127deg'] });
  const length = 2 * (centre + BEYOND);
  return (
    <Stack size={size} role="img" aria-label={label}>
      <Svg width={size} height={size} viewBox={`0 0 ${size} ${size}`}>
        {placeholder ? (
          <Path
            d={arcPath(centre, radius, START, END)}
            fill="none"
            stroke={colorValue('grey50')}
            strokeWidth={strokeWidth}
          />
        ) : (
          SEGMENTS.map((color, index) => (
            <Path
              key={color}
              d={arcPath(centre, radius, START + index * SEGMENT, START + (index + 1) * SEGMENT)}
              fill="none"
              stroke={colorValue(color)}
              strokeWidth={strokeWidth}
            />
          ))
        )}
        <Path
          d={arcPath(centre, radius - strokeWidth + 4, START, END)}
          fill="none"
          stroke={colorValue(placeholder ? 'grey40' : 'grey30')}
          strokeWidth={3}
          strokeDasharray="1 12"
        />
        {!placeholder && <Circle cx={centre} cy={centre} r={HUB} fill={colorValue('primary')} />}
      </Svg>
      {placeholder ? (
        <Stack pin="all" center>
          <Text preset="h1" color="grey40">
            ?
          </Text>
        </Stack>
      ) : (
        // The lower half of the needle is invisible. It makes the needle turn about the centre.
        <Animated.View
          style={[styles.needle, { left: centre - 1, top: -BEYOND, height: length, transform: [{ rotate }] }]}
        >
          <Stack height="50%" background="primary" />
        </Animated.View>
      )}
    </Stack>
  );
}

const styles = StyleSheet.create({ needle: { position: 'absolute', width: 2, pointerEvents: 'none' } });
