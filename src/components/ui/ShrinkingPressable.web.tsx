import { Pressable, type ViewStyle } from 'react-native';
import type { ShrinkingPressableProps } from './ShrinkingPressable';

// The browser animates by itself, without a frame of ours.
const moving = { transitionProperty: 'transform, opacity', transitionDuration: '140ms' } as ViewStyle;
const shrunk: ViewStyle = { transform: [{ scale: 0.97 }] };

export function ShrinkingPressable({ bounce, style, ...props }: ShrinkingPressableProps) {
  return (
    <Pressable {...props} style={({ pressed }) => [bounce && moving, style, bounce && pressed && shrunk]} />
  );
}
