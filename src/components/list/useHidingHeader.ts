import { useMemo, useRef, useState } from 'react';
import {
  Animated,
  type LayoutChangeEvent,
  type NativeScrollEvent,
  type NativeSyntheticEvent,
} from 'react-native';
import { useNativeDriver } from '../../platform/motion';

const ANIMATION_MS = 180;
/** Smaller movements are ignored, so that a trembling finger doesn't toggle the header. */
const MIN_MOVEMENT = 8;

/** A header over a list that hides while the user scrolls down, and returns when they scroll up. */
export function useHidingHeader() {
  const [height, setHeight] = useState(0);
  const shift = useRef(new Animated.Value(0)).current;
  const last = useRef({ y: 0, isHidden: false, height }).current;
  last.height = height;

  return useMemo(() => {
    function setHidden(isHidden: boolean) {
      if (last.isHidden === isHidden) return;
      last.isHidden = isHidden;
      const toValue = isHidden ? -last.height : 0;
      Animated.timing(shift, { toValue, duration: ANIMATION_MS, useNativeDriver }).start();
    }
    return {
      height,
      header: {
        // While another page covers the list, the height reads 0, and the rows would jump.
        onLayout: ({ nativeEvent }: LayoutChangeEvent) =>
          setHeight((before) => nativeEvent.layout.height || before),
        // Keyboard users have to see what they focus.
        onFocus: () => setHidden(false),
        style: { transform: [{ translateY: shift }] },
      },
      onScroll({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) {
        const { y } = nativeEvent.contentOffset;
        if (Math.abs(y - last.y) < MIN_MOVEMENT) return;
        setHidden(y > last.y && y > last.height);
        last.y = y;
      },
    };
  }, [height, last, shift]);
}
