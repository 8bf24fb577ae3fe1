import { type Ref, useRef } from 'react';
import {
  Animated,
  Pressable,
  type PressableProps,
  type StyleProp,
  type View,
  type ViewStyle,
} from 'react-native';
import { useNativeDriver } from '../../platform/motion';

export interface ShrinkingPressableProps extends Omit<PressableProps, 'style'> {
  bounce: boolean;
  /** For buttons that can be switched on and off. */
  'aria-pressed'?: boolean;
  style?: StyleProp<ViewStyle>;
  ref?: Ref<View>;
}

const AnimatedPressable = Animated.createAnimatedComponent(Pressable);
export const SHRUNK = 0.97;

export function ShrinkingPressable({
  bounce,
  style,
  onPressIn,
  onPressOut,
  'aria-pressed': isOn,
  ...props
}: ShrinkingPressableProps) {
  const scale = useRef(new Animated.Value(1)).current;
  const spring = (toValue: number) =>
    bounce && Animated.spring(scale, { toValue, speed: 40, bounciness: 6, useNativeDriver }).start();
  return (
    <AnimatedPressable
      // Phones have no "pressed" state for screen readers, only "selected".
      aria-selected={isOn}
      {...props}
      onPressIn={(event) => {
        spring(SHRUNK);
        onPressIn?.(event);
      }}
      onPressOut={(event) => {
        spring(1);
        onPressOut?.(event);
      }}
      style={[style, { transform: [{ scale }] }]}
    />
  );
}
