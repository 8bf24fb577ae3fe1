import { useEffect, useRef } from 'react';
import { Animated, Easing } from 'react-native';
import { Stack } from '../ui/Stack';
import { ring, TURN_MS } from './ring';

export interface CustomActivityIndicatorProps {
  size?: number;
  /** For dark grounds. */
  inverseColor?: boolean;
}

/** The app's spinner. */
export function CustomActivityIndicator({ size = 50, inverseColor = false }: CustomActivityIndicatorProps) {
  const turn = useRef(new Animated.Value(0)).current;
  useEffect(() => {
    const spin = Animated.loop(
      Animated.timing(turn, { toValue: 1, duration: TURN_MS, easing: Easing.linear, useNativeDriver: true }),
    );
    spin.start();
    return () => spin.stop();
  }, []);
  const rotate = turn.interpolate({ inputRange: [0, 1], outputRange: ['0deg', '360deg'] });
  return (
    <Stack size={size} center role="progressbar" aria-label="Loading">
      <Animated.View style={[ring(size, inverseColor), { transform: [{ rotate }] }]} />
    </Stack>
  );
}
