import { useEffect, useRef } from 'react';
import { Animated, StyleSheet } from 'react-native';
import { Gradient } from '../../platform/gradient';
import { useNativeDriver } from '../../platform/motion';
import { windowWidth } from '../../platform/screen';
import { RenderIcon } from '../image/RenderIcon';
import { Stack } from '../ui/Stack';
import { Text } from '../ui/Text';

interface LineMeterProps {
  /** One for each step; an empty one keeps its place. */
  labels: readonly string[];
  /** The step to mark. */
  selectedIndex: number;
  /** Stands in one of two cards beside each other. */
  twoColumns?: boolean;
}

const MARKER = 24;
const STARTS_MS = 100;
/** The margins of the page and of the card. */
const INSETS = 82;
const stepsOf = (count: number) => (count === 5 ? [0, 0.25, 0.5, 0.75, 1] : [0, 0.33, 0.66, 1]);

/** Where something stands between bad, at the left, and good. */
export function LineMeter({ labels, selectedIndex, twoColumns = false }: LineMeterProps) {
  const place = useRef(new Animated.Value(0)).current;
  const toValue = stepsOf(labels.length)[selectedIndex] ?? 0;

  useEffect(() => {
    const timer = setTimeout(() => Animated.spring(place, { toValue, useNativeDriver }).start(), STARTS_MS);
    return () => clearTimeout(timer);
  }, [labels.length, selectedIndex]);
  useEffect(() => () => place.stopAnimation(), []);

  const way = (twoColumns ? windowWidth / 2 : windowWidth) - INSETS;
  const start = twoColumns ? -5 : -11;
  const translateX = place.interpolate({ inputRange: [0, 1], outputRange: [start, start + way] });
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
