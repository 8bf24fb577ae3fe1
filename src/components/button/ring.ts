import type { ViewStyle } from 'react-native';

export const TURN_MS = 800;

/** An open ring: a quarter of it stands out and shows the turning. */
export function ring(size: number, inverse: boolean): ViewStyle {
  const width = Math.max(2, Math.round(size / 24));
  const side = Math.round(size * 0.36);
  return {
    width: side,
    height: side,
    borderRadius: side / 2,
    borderWidth: width,
    borderColor: inverse ? 'rgba(255, 255, 255, 0.28)' : 'rgba(0, 0, 0, 0.14)',
    borderTopColor: inverse ? '#FFFFFF' : '#000000',
  };
}
