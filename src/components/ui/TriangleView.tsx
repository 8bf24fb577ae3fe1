import { memo } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';

interface TriangleViewProps {
  size?: number;
  borderWidth?: number;
  borderColor?: string;
  backgroundColor?: string;
  style?: StyleProp<ViewStyle>;
}

/**
 * A box without size is only its borders: the transparent ones at the sides give the lower one the shape of a triangle.
 */
const pointingUp = (size: number, color: string): ViewStyle => ({
  width: 0,
  height: 0,
  borderLeftWidth: size / 2,
  borderRightWidth: size / 2,
  borderBottomWidth: size,
  borderLeftColor: 'transparent',
  borderRightColor: 'transparent',
  borderBottomColor: color,
});

/** The tip of a speech bubble. It has no border at its base, so that it joins the bubble. */
export const TriangleView = memo(function TriangleView({
  size = 8,
  borderWidth = 1,
  borderColor = '#444',
  backgroundColor = '#fff',
  style,
}: TriangleViewProps) {
  return (
    <View style={[{ width: size, height: size }, style]}>
      <View style={pointingUp(size, borderColor)} />
      <View
        style={[
          { position: 'absolute', top: 2 * borderWidth, left: borderWidth },
          pointingUp(size - 2 * borderWidth, backgroundColor),
        ]}
      />
    </View>
  );
});
