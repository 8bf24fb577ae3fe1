/*
 * Shows a selected step as a marker on a coloured bar, with the labels below. The index is turned
 * into a share of the bar, a spring moves the marker there after a short delay, and the share is
 * mapped to a distance in layout units. The whole meter is one image for screen readers.
 */
import { useEffect, useRef } from 'react';
import { Animated, StyleSheet } from 'react-native';
import { Gradient } from '../../platform/gradient';
import { useNativeDriver } from '../../platform/motion';
import { windowWidth } from '../../platform/screen';
import { RenderIcon } from '../image/RenderIcon';
import { Stack } from '../ui/Stack';
import { Text } from '../ui/Text';

interface LineMeterProps {
  /** One for each step. An empty label keeps its space. */
  labels: readonly string[];
  /**
   * Counts from 0. An index without a stop puts the marker at the left end.
   */
  selectedIndex: number;
  /** For one of two cards side by side. */
  twoColumns?: boolean;
}

/**
 * The marker's negative top margin equals this height, so the marker overlaps the bar and takes no
 * space from the labels.
 */
const MARKER = 24;
const START_DELAY_MS = 100;
/** The margins of the page and of the card. */
const INSETS = 82;
/**
 * Five labels give stops at each quarter. Any other count uses the four stops, with the last one
 * at index 3.
 */
const stepsOf = (count: number) => (count === 5 ? [0, 0.25, 0.5, 0.75, 1] : [0, 0.33, 0.66, 1]);

/** A marker on a scale from bad (left) to good (right). */
export function LineMeter({ labels, selectedIndex, twoColumns = false }: LineMeterProps) {
  const position = useRef(new Animated.Value(0)).current;
  const toValue = stepsOf(labels.length)[selectedIndex] ?? 0;

  useEffect(() => {
    const timer = setTimeout(
      () => Animated.spring(position, { toValue, useNativeDriver }).start(),
      START_DELAY_MS,
    );
    // If the step changes within the delay, only the newest spring starts.
    return () => clearTimeout(timer);
  }, [labels.length, selectedIndex]);
  useEffect(() => () => position.stopAnimation(), []);

  const barWidth = (twoColumns ? windowWidth / 2 : windowWidth) - INSETS;
  const start = twoColumns ? -5 : -11;
  // With a window of 390 and one column, the bar is 308 wide and the marker moves from -11 to 297.
  // A share of 0.75 puts it at 220.
  const translateX = position.interpolate({ inputRange: [0, 1], outputRange: [start, start + barWidth] });
  const step = `Step ${selectedIndex + 1} of ${labels.length}`;
  const name = labels[selectedIndex]?.trim();
  return (
    <Stack my="s4" role="img" aria-label={name ? `${step}: ${name}` : step}>
      <Gradient stops={COLORS} style={styles.bar} />
      <Animated.View style={[styles.marker, { transform: [{ translateX }] }]}>
        <RenderIcon url="images/cm-progress-marker" size={MARKER} />
      </Animated.View>
      <Stack row justify="between" mt="s2">
        {labels.map((label, index) => (
          <Text key={index} preset="small">
            {label}
          </Text>
        ))}
      </Stack>
    </Stack>
  );
}

const COLORS = [
  ['#F87171', 0],
  ['#FDE047', 0.53125],
  ['#4ADE80', 1],
] as const;

const styles = StyleSheet.create({
  bar: { height: 8, borderRadius: 4 },
  marker: { width: MARKER, height: MARKER, marginTop: -MARKER },
});
