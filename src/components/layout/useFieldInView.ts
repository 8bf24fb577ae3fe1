import { useLayoutEffect, useRef } from 'react';
import {
  type FocusEvent,
  type LayoutChangeEvent,
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  Platform,
  type ScrollView,
  type View,
} from 'react-native';

/** Height of the label above a field. */
const LABEL_HEIGHT = 32;
/** Space below a field, so that it doesn't touch the keyboard. */
const GAP = 8;

/**
 * For a scrolling form. Each new step starts at its top. The focused field stays visible when the keyboard opens, and
 * below a heading that is pinned over the fields.
 */
export function useFieldInView(step: string, isHeadingPinned: boolean) {
  const area = useRef<ScrollView>(null);
  const fields = useRef<View>(null);
  const focused = useRef<View>(undefined);
  const metrics = useRef({ scrolled: 0, height: 0, heading: 0 }).current;

  useLayoutEffect(() => area.current?.scrollTo({ y: 0, animated: false }), [step]);

  function showFocused() {
    if (!fields.current || !focused.current) return;
    // In browsers, the vault's input elements have no `measureLayout`.
    const field = focused.current.getBoundingClientRect();
    const start = metrics.heading - fields.current.getBoundingClientRect().top;
    const top = start + field.top - LABEL_HEIGHT;
    const bottom = start + field.bottom + GAP;
    const covered = isHeadingPinned ? metrics.heading : 0;
    if (top < metrics.scrolled + covered || bottom > metrics.scrolled + metrics.height)
      area.current?.scrollTo({ y: Math.max(0, top - covered) });
  }

  return {
    area: {
      ref: area,
      scrollEventThrottle: 16,
      onScroll({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) {
        metrics.scrolled = nativeEvent.contentOffset.y;
      },
      // The keyboard makes the area smaller.
      onLayout({ nativeEvent }: LayoutChangeEvent) {
        metrics.height = nativeEvent.layout.height;
        showFocused();
      },
    },
    fields: {
      ref: fields,
      // Android would drop a view that only does layout, and it couldn't be measured.
      collapsable: false,
      onLayout({ nativeEvent }: LayoutChangeEvent) {
        metrics.heading = nativeEvent.layout.y;
      },
      onFocus({ target }: FocusEvent) {
        // React Native's types still declare a number here.
        const element = target as unknown as View;
        // In browsers buttons take the focus too, and would move away under the finger that presses them.
        if (Platform.OS === 'web' && !('selectionStart' in element)) return;
        focused.current = element;
        showFocused();
      },
      onBlur() {
        focused.current = undefined;
      },
    },
  };
}
