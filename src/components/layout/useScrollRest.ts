import type { NativeScrollEvent, ScrollViewProps } from 'react-native';

/** Props for a scroll view. `onRest` is called when a scroll with momentum has ended. */
export const useScrollRest = (onRest?: (scroll: NativeScrollEvent) => unknown): ScrollViewProps =>
  onRest ? { onMomentumScrollEnd: ({ nativeEvent }) => void onRest(nativeEvent) } : {};
