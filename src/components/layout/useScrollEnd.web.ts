import { NavigationContext } from '@react-navigation/native';
import { useContext, useEffect, useRef } from 'react';
import type { NativeScrollEvent, ScrollViewProps } from 'react-native';

const RESTS_AFTER_MS = 120;

/**
 * Browsers don't report momentum, so a scroll counts as ended when the position hasn't changed for a moment. A scroll
 * that ends because another screen has opened doesn't count.
 */
export function useScrollEnd(onScrollEnd?: (scroll: NativeScrollEvent) => unknown): ScrollViewProps {
  const page = useContext(NavigationContext);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(timer.current), []);
  if (!onScrollEnd) return {};
  return {
    scrollEventThrottle: 16,
    onScroll: ({ nativeEvent }) => {
      clearTimeout(timer.current);
      timer.current = setTimeout(
        () => page?.isFocused() !== false && onScrollEnd(nativeEvent),
        RESTS_AFTER_MS,
      );
    },
  };
}
