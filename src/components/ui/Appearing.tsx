import { type ReactNode, useEffect, useRef } from 'react';
import { Animated } from 'react-native';
import { useNativeDriver } from '../../platform/motion';

export function Appearing({ children }: { children?: ReactNode }) {
  const shown = useRef(new Animated.Value(0)).current;
  useEffect(() => {
    Animated.timing(shown, { toValue: 1, duration: 180, useNativeDriver }).start();
    return () => shown.stopAnimation();
  }, [shown]);
  const translateY = shown.interpolate({ inputRange: [0, 1], outputRange: [-6, 0] });
  return <Animated.View style={{ opacity: shown, transform: [{ translateY }] }}>{children}</Animated.View>;
}
