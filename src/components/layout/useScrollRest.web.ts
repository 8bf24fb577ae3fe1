import { NavigationContext } from '@react-navigation/native';
import { useContext, useEffect, useRef } from 'react';
import type { NativeScrollEvent, ScrollViewProps } from 'react-native';

const RESTS_AFTER_MS = 120;

/**
 * Browsers don't tell momentum from dragging: the scroll rests when it has been still for a moment. Under another page
 * it is broken off, which is no rest.
 */
export function useScrollRest(onRest?: (scroll: NativeScrollEvent) => unknown): ScrollViewProps {
  const page = useContext(NavigationContext);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(timer.current), []);
  if (!onRest) return {};
  return {
    scrollEventThrottle: 16,
    onScroll: ({ nativeEvent }) => {
      clearTimeout(timer.current);
      timer.current = setTimeout(() => page?.isFocused() !== false && onRest(nativeEvent), RESTS_AFTER_MS);
    },
  };
}
