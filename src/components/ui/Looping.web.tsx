import type { ViewStyle } from 'react-native';
import type { LoopingProps } from './Looping';
import { Stack } from './Stack';

/** A CSS animation, which continues while JavaScript is busy. */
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
  const at = (end: 0 | 1) => ({
    ...(opacity && { opacity: opacity[end] }),
    ...(rotate && { transform: `rotate(${rotate[end]})` }),
    ...(translateX && { transform: `translateX(${translateX[end]}px)` }),
    ...(translateY && { transform: `translateY(${translateY[end]}px)` }),
  });
  const looping = {
    ...(opacity && { opacity: opacity[0] }),
    animationKeyframes: { from: at(0), to: at(1) },
    animationDuration: `${ms}ms`,
    animationDelay: `${delay}ms`,
    animationDirection: returns ? 'alternate' : 'normal',
    animationIterationCount: 'infinite',
    animationTimingFunction: returns ? 'ease-in-out' : 'linear',
  } as unknown as ViewStyle;
  return <Stack style={[style, looping]}>{children}</Stack>;
}
