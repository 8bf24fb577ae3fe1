import { Pressable, StyleSheet, type ViewStyle } from 'react-native';
import type { ShrinkingPressableProps } from './ShrinkingPressable';

const { moving, shrunk } = StyleSheet.create({
  // The browser animates by itself, without a frame of ours.
  moving: { transitionProperty: 'transform, opacity', transitionDuration: '140ms' } as ViewStyle,
  shrunk: { transform: [{ scale: 0.97 }] },
});

/** By the space key the browser layer presses buttons alone; boxes, switches and options want it as well. */
function pressBySpace({ role, disabled, onPress }: Partial<ShrinkingPressableProps>) {
  if (role === 'button' || role === 'link') return undefined;
  return (event: React.KeyboardEvent) => {
    if (event.key !== ' ' || disabled) return;
    event.preventDefault();
    onPress?.(event as never);
  };
}

export function ShrinkingPressable({ bounce, style, ...props }: ShrinkingPressableProps) {
  const keys = { onKeyDown: pressBySpace(props) };
  return (
    <Pressable
      // The browser layer lets the Tab key stop at everything else that can be pressed.
      tabIndex={props.focusable === false ? -1 : undefined}
      {...props}
      {...keys}
      style={({ pressed }) => [bounce && moving, style, bounce && pressed && shrunk]}
    />
  );
}
