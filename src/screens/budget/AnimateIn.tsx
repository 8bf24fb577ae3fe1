import { type ReactNode, useEffect, useRef } from 'react';
import { Animated, Easing } from 'react-native';
import { useNativeDriver } from '../../platform/motion';

interface AnimateInProps {
  ms: number;
  /** The content moves in from this offset, in points. By default it grows and bounces instead. */
  from?: number;
  children: ReactNode;
}

const DELAY_MS = 500;

/** Animates its content in, half a second after it is mounted. */
export function AnimateIn({ ms, from, children }: AnimateInProps) {
  const shown = useRef(new Animated.Value(0)).current;
  useEffect(() => {
    const easing = from === undefined ? Easing.out(Easing.back(2)) : Easing.out(Easing.cubic);
    Animated.timing(shown, { toValue: 1, duration: ms, delay: DELAY_MS, easing, useNativeDriver }).start();
    return () => shown.stopAnimation();
  }, []);
  const opacity = shown.interpolate({ inputRange: [0, 0.4], outputRange: [0, 1], extrapolate: 'clamp' });
  const move =
    from === undefined
      ? { scale: shown }
      : { translateY: shown.interpolate({ inputRange: [0, 1], outputRange: [from, 0] }) };
  return <Animated.View style={{ opacity, transform: [move] }}>{children}</Animated.View>;
}
