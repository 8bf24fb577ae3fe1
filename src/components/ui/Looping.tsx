import { useEffect, useRef } from 'react';
import { Animated, Easing, type StyleProp, type ViewStyle } from 'react-native';

export interface LoopingProps {
  /** What changes, from one end of a round to the other. */
  rotate?: readonly [string, string];
  translateX?: readonly [number, number];
  ms: number;
  style?: StyleProp<ViewStyle>;
  children?: React.ReactNode;
}

/** A movement without end: spinners, waiting bars, shimmer. */
export function Looping({ rotate, translateX, ms, style, children }: LoopingProps) {
  const round = useRef(new Animated.Value(0)).current;
  useEffect(() => {
    const timing = { toValue: 1, duration: ms, easing: Easing.linear, useNativeDriver: true };
    const loop = Animated.loop(Animated.timing(round, timing));
    loop.start();
    return () => loop.stop();
  }, [ms]);
  const between = <T extends string | number>([from, to]: readonly [T, T]) =>
    round.interpolate({ inputRange: [0, 1], outputRange: [from, to] as string[] });
  const transform = rotate
    ? [{ rotate: between(rotate) }]
    : translateX
      ? [{ translateX: between(translateX) }]
      : [];
  return <Animated.View style={[style, { transform }]}>{children}</Animated.View>;
}
