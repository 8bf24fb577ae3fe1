import { Pressable, StyleSheet, type ViewStyle } from 'react-native';
import type { ShrinkingPressableProps } from './ShrinkingPressable';

const { moving, shrunk } = StyleSheet.create({
  // A CSS transition, which runs without JavaScript.
  moving: { transitionProperty: 'transform, opacity', transitionDuration: '140ms' } as ViewStyle,
  shrunk: { transform: [{ scale: 0.97 }] },
});

/** `react-native-web` only lets the space key press buttons. Checkboxes, switches and options need it too. */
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
      // `react-native-web` lets the Tab key stop at everything that can be pressed, unless `tabIndex` says otherwise.
      tabIndex={props.focusable === false ? -1 : undefined}
      {...props}
      {...keys}
      style={({ pressed }) => [bounce && moving, style, bounce && pressed && shrunk]}
    />
  );
}
