import { useEffect, useRef } from 'react';
import type { ScrollViewProps } from 'react-native';

const RESTS_AFTER_MS = 120;

/** Browsers don't tell momentum from dragging: the scroll rests when it has been still for a moment. */
export function useScrollRest(onRest?: () => unknown): ScrollViewProps {
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(timer.current), []);
  if (!onRest) return {};
  return {
    scrollEventThrottle: 16,
    onScroll: () => {
      clearTimeout(timer.current);
      timer.current = setTimeout(onRest, RESTS_AFTER_MS);
    },
  };
}
