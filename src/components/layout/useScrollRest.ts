import type { NativeScrollEvent, ScrollViewProps } from 'react-native';

/** What a scroll view needs to tell when a flung scroll has come to rest, and where. */
export const useScrollRest = (onRest?: (scroll: NativeScrollEvent) => unknown): ScrollViewProps =>
  onRest ? { onMomentumScrollEnd: ({ nativeEvent }) => void onRest(nativeEvent) } : {};
