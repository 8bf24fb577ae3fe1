import { memo, type ReactElement, type RefObject, useCallback, useEffect, useRef, useState } from 'react';
import { Virtualizer, type VirtualizerHandle } from 'virtua';
import { Stack } from '../ui/Stack';
import type { RowListProps } from './RowList';

/** Rows within this distance of the visible part are rendered too, and `onEnd` is called this far before the end. */
const BUFFER = 400;
/** Rows that are scrolled past faster than this don't count as seen. */
const SEEN_AFTER_MS = 250;

interface RowProps<T> {
  item: T;
  renderRow: (item: T) => ReactElement;
  onFocus: (item: T) => void;
}

/**
 * The virtualizer disables pointer events while the list scrolls and for a moment afterwards, so taps would be lost.
 */
const tappable = { pointerEvents: 'auto' } as const;

const Row = memo(function Row<T>({ item, renderRow, onFocus }: RowProps<T>) {
  return (
    <Stack style={tappable} onFocus={() => onFocus(item)}>
      {renderRow(item)}
    </Stack>
  );
}) as <T>(props: RowProps<T>) => ReactElement;

export interface VirtualRowsProps<T = unknown>
  extends Pick<RowListProps<T>, 'data' | 'keyOf' | 'usualHeight' | 'renderRow' | 'onEnd' | 'onSeen'> {
  scroller: RefObject<HTMLElement | null>;
  /** The height of the content above the rows in the same scroll view. */
  above: number;
}

/** The first row that is completely between two positions of the list, or that fills the space between them. */
function firstWithin(
  list: VirtualizerHandle,
  count: number,
  from: number,
  until: number,
): number | undefined {
  for (let index = list.findItemIndex(list.scrollOffset); index < count; index++) {
    const top = list.getItemOffset(index);
    const end = top + list.getItemSize(index);
    // Row heights can be fractions, scroll positions can't.
    if ((top > from - 1 && end < until + 1) || (top < from + 1 && end > until - 1)) return index;
    if (top > from) return undefined;
  }
}

/** Reports the first visible row, once it has stayed there for a moment. */
function useSeen<T>(onSeen?: (item: T, index: number) => void) {
  const latest = useRef(onSeen);
  latest.current = onSeen;
  const [last] = useState<{ item?: T; timer?: ReturnType<typeof setTimeout> }>({});
  useEffect(() => () => clearTimeout(last.timer), [last]);
  return useCallback(
    (item: T, index: number) => {
      clearTimeout(last.timer);
      if (item === last.item) return;
      last.timer = setTimeout(() => {
        last.item = item;
        latest.current?.(item, index);
      }, SEEN_AFTER_MS);
    },
    [last],
  );
}

/**
 * Renders the visible rows and the focused one. Without that, the focus would be lost when its row scrolls out of view.
 */
export default function VirtualRows<T>(props: VirtualRowsProps<T>) {
  const { data, keyOf, usualHeight, renderRow, scroller, above } = props;
  const list = useRef<VirtualizerHandle>(null);
  const [focused, setFocused] = useState<T>();
  const focus = useCallback((item: T) => setFocused(() => item), []);
  const reportSeen = useSeen(props.onSeen);
  const wasNearEnd = useRef(false);

  function reportPosition(hasNewData = false) {
    const { scrollOffset = 0, scrollSize = 0, viewportSize = 0 } = list.current ?? {};
    // Not measured yet, or covered by another page.
    if (!list.current || !viewportSize) return;
    const from = scrollOffset - above;
    const isNearEnd = scrollSize - from - viewportSize < BUFFER;
    if (isNearEnd && (hasNewData || !wasNearEnd.current)) props.onEnd?.();
    wasNearEnd.current = isNearEnd;
    const index = firstWithin(list.current, data.length, from, from + viewportSize);
    if (index !== undefined) reportSeen(data[index]!, index);
  }
  // The new rows may still not fill the visible part.
  useEffect(() => reportPosition(true), [data]);

  const index = focused === undefined ? -1 : data.indexOf(focused);
  return (
    <Virtualizer
      ref={list}
      data={data}
      itemSize={usualHeight}
      bufferSize={BUFFER}
      keepMounted={index < 0 ? undefined : [index]}
      scrollRef={scroller}
      startMargin={above}
      onScroll={() => reportPosition()}
      onResize={() => reportPosition()}
    >
      {(item) => <Row key={keyOf(item)} item={item} renderRow={renderRow} onFocus={focus} />}
    </Virtualizer>
  );
}
