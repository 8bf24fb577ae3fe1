import { memo } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';

interface TriangleViewProps {
  size?: number;
  borderWidth?: number;
  borderColor?: string;
  backgroundColor?: string;
  /** Where it stands. */
  style?: StyleProp<ViewStyle>;
}

/** A box without size: its lower border is the triangle, the invisible ones at its sides make it pointed. */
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

/** The tip of a speech bubble. Its base is open, so that it joins the bubble beneath. */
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
