import { useLayoutEffect, useRef } from 'react';
import type {
  FocusEvent,
  LayoutChangeEvent,
  NativeScrollEvent,
  NativeSyntheticEvent,
  ScrollView,
  View,
} from 'react-native';

/** Height of the label above a field. */
const LABEL_HEIGHT = 32;
/** Space below a field, so that it doesn't touch the keyboard. */
const GAP = 8;

type Measurable = Pick<View, 'measureLayout'>;

/**
 * For a scrolling form. Each new step starts at its top. The focused field stays visible when the keyboard opens, and
 * below a heading that is pinned over the fields.
 */
export function useFieldInView(step: string, isHeadingPinned: boolean) {
  const area = useRef<ScrollView>(null);
  const fields = useRef<View>(null);
  const field = useRef<Measurable>(undefined);
  const metrics = useRef({ scrolled: 0, height: 0, heading: 0 }).current;

  useLayoutEffect(() => area.current?.scrollTo({ y: 0, animated: false }), [step]);

  function show() {
    if (!fields.current) return;
    field.current?.measureLayout(fields.current, (_x, y, _width, height) => {
      const top = metrics.heading + y - LABEL_HEIGHT;
      const covered = isHeadingPinned ? metrics.heading : 0;
      const isHidden =
        top < metrics.scrolled + covered ||
        metrics.heading + y + height + GAP > metrics.scrolled + metrics.height;
      if (isHidden) area.current?.scrollTo({ y: Math.max(0, top - covered) });
    });
  }

  return {
    area: {
      ref: area,
      scrollEventThrottle: 16,
      onScroll({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) {
        metrics.scrolled = nativeEvent.contentOffset.y;
      },
      // The height changes when the keyboard opens.
      onLayout({ nativeEvent }: LayoutChangeEvent) {
        metrics.height = nativeEvent.layout.height;
        show();
      },
    },
    fields: {
      ref: fields,
      collapsable: false,
      onLayout({ nativeEvent }: LayoutChangeEvent) {
        metrics.heading = nativeEvent.layout.y;
      },
      onFocus({ target }: FocusEvent) {
        // React Native's types still declare a number here.
        const focused = target as unknown as Partial<Measurable>;
        field.current = focused.measureLayout ? (focused as Measurable) : undefined;
        show();
      },
      onBlur() {
        field.current = undefined;
      },
    },
  };
}
