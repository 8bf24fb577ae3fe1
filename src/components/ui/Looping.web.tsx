import type { ViewStyle } from 'react-native';
import type { LoopingProps } from './Looping';
import { Stack } from './Stack';

/** The browser keeps it going while our script is busy. */
export function Looping({ rotate, translateX, ms, style, children }: LoopingProps) {
  const at = (end: 0 | 1) => ({
    transform: rotate ? `rotate(${rotate[end]})` : `translateX(${translateX?.[end] ?? 0}px)`,
  });
  const looping = {
    animationKeyframes: { from: at(0), to: at(1) },
    animationDuration: `${ms}ms`,
    animationIterationCount: 'infinite',
    animationTimingFunction: 'linear',
  } as unknown as ViewStyle;
  return <Stack style={[style, looping]}>{children}</Stack>;
}
