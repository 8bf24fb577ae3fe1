import { NavigationContext } from '@react-navigation/native';
import { type Ref, useContext } from 'react';
import type { GestureResponderEvent, PressableProps, StyleProp, View, ViewStyle } from 'react-native';
import { lastTap } from './lastTap';
import { type LayoutProps, splitLayout } from './layout';
import { ShrinkingPressable } from './ShrinkingPressable';

export interface PressProps
  extends LayoutProps,
    Omit<PressableProps, 'style' | 'children' | 'onPress' | 'role'> {
  onPress?: (event: GestureResponderEvent) => unknown;
  /** For screen readers. Needed if there is no text inside. */
  label?: string;
  role?: PressableProps['role'];
  /** `false` is for rows and fields that fill the width, where shrinking looks restless. */
  bounce?: boolean;
  style?: StyleProp<ViewStyle>;
  children?: React.ReactNode;
  ref?: Ref<View>;
}

export function Press({
  label,
  role = 'button',
  bounce = true,
  disabled,
  style,
  onPress,
  ...props
}: PressProps) {
  const [layout, rest] = splitLayout(props);
  const page = useContext(NavigationContext);
  function press(event: GestureResponderEvent) {
    // A phone can still deliver a second tap to a page that the first one has closed.
    if (page?.isFocused() === false) return;
    lastTap.note(event);
    onPress?.(event);
  }
  return (
    <ShrinkingPressable
      role={role}
      aria-label={label}
      hitSlop={8}
      {...rest}
      disabled={disabled}
      bounce={bounce}
      onPress={onPress && press}
      style={[layout, style]}
    />
  );
}
