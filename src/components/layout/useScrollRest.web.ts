import { useEffect, useRef } from 'react';
import type { NativeScrollEvent, ScrollViewProps } from 'react-native';

const RESTS_AFTER_MS = 120;

/** Browsers don't tell momentum from dragging: the scroll rests when it has been still for a moment. */
export function useScrollRest(onRest?: (scroll: NativeScrollEvent) => unknown): ScrollViewProps {
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(timer.current), []);
  if (!onRest) return {};
  return {
    scrollEventThrottle: 16,
    onScroll: ({ nativeEvent }) => {
      clearTimeout(timer.current);
      timer.current = setTimeout(() => onRest(nativeEvent), RESTS_AFTER_MS);
    },
  };
}
