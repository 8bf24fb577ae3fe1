import type { NativeScrollEvent, ScrollViewProps } from 'react-native';

/** Props for a scroll view. `onScrollEnd` is called when a scroll with momentum has ended. */
export const useScrollEnd = (onScrollEnd?: (scroll: NativeScrollEvent) => unknown): ScrollViewProps =>
  onScrollEnd ? { onMomentumScrollEnd: ({ nativeEvent }) => void onScrollEnd(nativeEvent) } : {};
