import { useCallback, useEffect, useRef, useState } from 'react';
import { type NativeScrollEvent, type NativeSyntheticEvent, ScrollView, type ViewStyle } from 'react-native';
import { LazyBoundary, lazyComponent } from '../../hooks/lazyComponent';
import { Stack } from '../ui/Stack';
import type { RowListProps } from './RowList';
import type { VirtualRowsProps } from './VirtualRows';

/** What carries the rows comes with the first list, not with all that pages share. */
const Rows = lazyComponent<VirtualRowsProps>(() => import('./VirtualRows'));

/** Draws only rows as it scrolls: in a browser all else holds a long list up. */
export function RowList<T>({
  of,
  rowsStyle,
  covered = 0,
  header,
  footer,
  empty,
  onScroll,
  isReadOnly = false,
  ...rows
}: RowListProps<T>) {
  const scroller = useRef<HTMLElement>(null);
  const hold = useCallback((view: ScrollView | null) => {
    scroller.current = view as unknown as HTMLElement | null;
    // The browser layer covers the element's own by one that reads other options, and leads back to the top.
    if (view) Reflect.deleteProperty(view, 'scrollTo');
  }, []);
  useEffect(() => void scroller.current?.scrollTo({ top: 0, behavior: 'instant' }), [of]);
  useEffect(Rows.load, []);

  const [above, setAbove] = useState(covered);
  function scroll(event: NativeSyntheticEvent<NativeScrollEvent>) {
    // The end of a scroll is reported late, and beneath another page every position reads 0.
    if (event.nativeEvent.layoutMeasurement.height) onScroll?.(event);
  }
  return (
    <ScrollView
      ref={hold}
      // Without rows nothing inside takes the focus, and keyboards scroll it all the same.
      tabIndex={rows.data.length && !isReadOnly ? undefined : 0}
      onScroll={scroll}
      scrollEventThrottle={16}
      // What gets the focus is scrolled to where nothing covers it. Rows that turn out higher than they were thought move
      // what stands below them: one party alone may make up for it.
      style={{ scrollPaddingTop: covered, overflowAnchor: 'none' } as ViewStyle}
      contentContainerStyle={rowsStyle}
      keyboardShouldPersistTaps="handled"
    >
      {/* Beneath another page it has no height. */}
      <Stack onLayout={({ nativeEvent }) => setAbove((before) => nativeEvent.layout.height || before)}>
        <Stack height={covered} />
        {header}
      </Stack>
      {rows.data.length ? (
        <LazyBoundary>
          <Rows {...(rows as unknown as VirtualRowsProps)} scroller={scroller} above={above} />
        </LazyBoundary>
      ) : (
        empty
      )}
      {footer}
    </ScrollView>
  );
}
