import { useMemo, useRef, useState } from 'react';
import {
  Animated,
  type LayoutChangeEvent,
  type NativeScrollEvent,
  type NativeSyntheticEvent,
} from 'react-native';
import { useNativeDriver } from '../../platform/motion';

const MS = 180;
/** A finger that only trembles turns nothing round. */
const STEP = 8;

/** A header over a list that makes room while the person scrolls down, and is there again on the way up. */
export function useHidingHeader() {
  const [height, setHeight] = useState(0);
  const shift = useRef(new Animated.Value(0)).current;
  const last = useRef({ y: 0, isHidden: false, height }).current;
  last.height = height;

  return useMemo(() => {
    function turn(isHidden: boolean) {
      if (last.isHidden === isHidden) return;
      last.isHidden = isHidden;
      const toValue = isHidden ? -last.height : 0;
      Animated.timing(shift, { toValue, duration: MS, useNativeDriver }).start();
    }
    return {
      height,
      header: {
        // Beneath another page it has no height, and the list would move by as much.
        onLayout: ({ nativeEvent }: LayoutChangeEvent) =>
          setHeight((before) => nativeEvent.layout.height || before),
        // Whoever gets there by the keyboard has to see it.
        onFocus: () => turn(false),
        style: { transform: [{ translateY: shift }] },
      },
      onScroll({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) {
        const { y } = nativeEvent.contentOffset;
        if (Math.abs(y - last.y) < STEP) return;
        turn(y > last.y && y > last.height);
        last.y = y;
      },
    };
  }, [height, last, shift]);
}
