import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { Stack } from '../../components/ui/Stack';
import type { Color } from '../../constants/tokens';
import { screenHeight, screenWidth } from '../../platform/screen';

interface CircularWavesProps {
  /** The diameters of the circles are multiples of this. */
  size: number;
  /** Hides the rings, so that only the coloured circles remain. */
  disableInnerWaves?: boolean;
  children?: ReactNode;
}

/** Makes the white circle cover the whole screen, so that no text is on a coloured one. */
export const WAVES = Math.max(screenWidth, screenHeight * 0.56);

const faint = 'rgba(46, 139, 255, 0.12)';
const stronger = 'rgba(46, 139, 255, 0.2)';

/** The diameters are multiples of `size`, the largest first. */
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

export const CircularWaves = ({ size, disableInnerWaves = false, children }: CircularWavesProps) => (
  <Stack fill center style={styles.container}>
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
  container: { overflow: 'hidden' },
  // The circles are larger than their container, which would shrink them otherwise.
  circle: { flexShrink: 0, borderRadius: 9999 },
});
