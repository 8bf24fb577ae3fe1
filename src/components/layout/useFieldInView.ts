import { useLayoutEffect, useRef } from 'react';
import type {
  FocusEvent,
  LayoutChangeEvent,
  NativeScrollEvent,
  NativeSyntheticEvent,
  ScrollView,
  View,
} from 'react-native';

/** Above a field: its label. */
const LABEL = 32;
/** Below it, so that it doesn't touch the keyboard. */
const GAP = 8;

type Measurable = Pick<View, 'measureLayout'>;

/**
 * For a scrolling form: a new step opens at its top, and the field that somebody types in stays visible when the
 * keyboard takes its part of a small screen, also below a heading that is pinned over the fields.
 */
export function useFieldInView(step: string, isHeadingPinned: boolean) {
  const area = useRef<ScrollView>(null);
  const fields = useRef<View>(null);
  const field = useRef<Measurable>(undefined);
  const place = useRef({ scrolled: 0, height: 0, heading: 0 }).current;

  useLayoutEffect(() => area.current?.scrollTo({ y: 0, animated: false }), [step]);

  function show() {
    if (!fields.current) return;
    field.current?.measureLayout(fields.current, (_x, y, _width, height) => {
      const top = place.heading + y - LABEL;
      const covered = isHeadingPinned ? place.heading : 0;
      const isHidden =
        top < place.scrolled + covered || place.heading + y + height + GAP > place.scrolled + place.height;
      if (isHidden) area.current?.scrollTo({ y: Math.max(0, top - covered) });
    });
  }

  return {
    area: {
      ref: area,
      scrollEventThrottle: 16,
      onScroll({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) {
        place.scrolled = nativeEvent.contentOffset.y;
      },
      // It shrinks when the keyboard opens.
      onLayout({ nativeEvent }: LayoutChangeEvent) {
        place.height = nativeEvent.layout.height;
        show();
      },
    },
    fields: {
      ref: fields,
      collapsable: false,
      onLayout({ nativeEvent }: LayoutChangeEvent) {
        place.heading = nativeEvent.layout.y;
      },
      onFocus({ target }: FocusEvent) {
        // React Native's types still have a number here.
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
