import { useCallback, useEffect, useRef, useState } from 'react';
import { type NativeScrollEvent, type NativeSyntheticEvent, ScrollView, type ViewStyle } from 'react-native';
import { LazyBoundary, lazyComponent } from '../../hooks/lazyComponent';
import { Stack } from '../ui/Stack';
import type { RowListProps } from './RowList';
import type { VirtualRowsProps } from './VirtualRows';

/** Loaded with the first list, which keeps the virtualizer out of the scripts that all pages share. */
const Rows = lazyComponent<VirtualRowsProps>(() => import('./VirtualRows'));

/** Scrolling renders nothing but rows: anything more makes a long list stutter in browsers. */
export function RowList<T>({
  resetKey,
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
  const setScroller = useCallback((view: ScrollView | null) => {
    scroller.current = view as unknown as HTMLElement | null;
    // `react-native-web` replaces the element's `scrollTo` by one with other options, which would scroll to the top.
    // Deleting it restores the browser's method.
    if (view) Reflect.deleteProperty(view, 'scrollTo');
  }, []);
  useEffect(() => void scroller.current?.scrollTo({ top: 0, behavior: 'instant' }), [resetKey]);
  useEffect(Rows.load, []);

  const [above, setAbove] = useState(covered);
  function scroll(event: NativeSyntheticEvent<NativeScrollEvent>) {
    // The last scroll event arrives late. If another page covers the list by then, all positions read 0.
    if (event.nativeEvent.layoutMeasurement.height) onScroll?.(event);
  }
  return (
    <ScrollView
      ref={setScroller}
      // If there is nothing to focus inside, the list takes the focus itself, so that keyboard users can scroll it.
      tabIndex={rows.data.length && !isReadOnly ? undefined : 0}
      onScroll={scroll}
      scrollEventThrottle={16}
      // `scrollPaddingTop` keeps a focused row clear of the header. `overflowAnchor` is off because the virtualizer
      // already corrects the position when a row is higher than expected. Both together would correct it twice.
      style={{ scrollPaddingTop: covered, overflowAnchor: 'none' } as ViewStyle}
      contentContainerStyle={rowsStyle}
      keyboardShouldPersistTaps="handled"
    >
      {/* While another page covers the list, the height reads 0. */}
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
