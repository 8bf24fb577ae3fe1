import type { ScrollViewProps } from 'react-native';

/** What a scroll view needs to tell when a flung scroll has come to rest. */
export const useScrollRest = (onRest?: () => unknown): ScrollViewProps =>
  onRest ? { onMomentumScrollEnd: () => void onRest() } : {};
