import { useEffect, useRef } from 'react';
import { Animated, Easing, type StyleProp, type ViewStyle } from 'react-native';
import { useNativeDriver } from '../../platform/motion';

type Ends<T> = readonly [from: T, to: T];

export interface LoopingProps {
  /** Each of these changes from its first value to its second. */
  rotate?: Ends<string>;
  translateX?: Ends<number>;
  translateY?: Ends<number>;
  opacity?: Ends<number>;
  /** Duration of one direction. */
  ms: number;
  /** Moves back and forth instead of starting over. */
  returns?: boolean;
  delay?: number;
  style?: StyleProp<ViewStyle>;
  children?: React.ReactNode;
}

export function Looping({
  rotate,
  translateX,
  translateY,
  opacity,
  ms,
  returns = false,
  delay = 0,
  style,
  children,
}: LoopingProps) {
  const progress = useRef(new Animated.Value(0)).current;
  useEffect(() => {
    const easing = returns ? Easing.inOut(Easing.ease) : Easing.linear;
    const go = (toValue: number) =>
      Animated.timing(progress, { toValue, duration: ms, easing, useNativeDriver });
    const loop = Animated.loop(returns ? Animated.sequence([go(1), go(0)]) : go(1));
    const timer = setTimeout(() => loop.start(), delay);
    return () => {
      clearTimeout(timer);
      loop.stop();
    };
  }, [ms, returns, delay]);
  const between = <T extends string | number>(ends: Ends<T>) =>
    progress.interpolate({ inputRange: [0, 1], outputRange: [...ends] as string[] });
  const moving = {
    ...(opacity && { opacity: between(opacity) }),
    ...(rotate && { transform: [{ rotate: between(rotate) }] }),
    ...(translateX && { transform: [{ translateX: between(translateX) }] }),
    ...(translateY && { transform: [{ translateY: between(translateY) }] }),
  };
  return <Animated.View style={[style, moving]}>{children}</Animated.View>;
}
