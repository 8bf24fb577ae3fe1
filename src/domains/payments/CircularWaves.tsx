import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { Stack } from '../../components/ui/Stack';
import type { Color } from '../../constants/tokens';
import { screenHeight, screenWidth } from '../../platform/screen';

interface CircularWavesProps {
  /** The circles grow with it. */
  size: number;
  /** Leaves only the coloured ground. */
  disableInnerWaves?: boolean;
  children?: ReactNode;
}

/** The white circle then reaches over the whole page, so that no text stands on a coloured one. */
export const WAVES = Math.max(screenWidth, screenHeight * 0.56);

const faint = 'rgba(46, 139, 255, 0.12)';
const stronger = 'rgba(46, 139, 255, 0.2)';

/** By their diameter, outermost first. */
const circles: readonly [diameter: number, look: { background?: Color; border?: Color }][] = [
  [4, { background: '#F1F7FF' }],
  [1.85, { background: '#D9E9FF' }],
  [1.65, { background: '#2E8BFF' }],
  [1.45, { background: 'white', border: faint }],
  [1.2, { border: faint }],
  [0.9, { border: faint }],
  [0.6, { border: stronger }],
  [0.3, { border: stronger }],
];

/** Circles around what moves between two people. */
export const CircularWaves = ({ size, disableInnerWaves = false, children }: CircularWavesProps) => (
  <Stack fill center style={styles.ground}>
    {circles
      .filter(([, { background }]) => background || !disableInnerWaves)
      .map(([diameter, look]) => (
        <Stack key={diameter} pin="all" center aria-hidden>
          <Stack size={diameter * size} radius="br100" {...look} style={styles.circle} />
        </Stack>
      ))}
    {children}
  </Stack>
);

const styles = StyleSheet.create({
  ground: { overflow: 'hidden' },
  // Far larger than what encloses it.
  circle: { flexShrink: 0, borderRadius: 9999 },
});
