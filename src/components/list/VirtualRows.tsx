import { memo, type ReactElement, type RefObject, useCallback, useEffect, useRef, useState } from 'react';
import { Virtualizer, type VirtualizerHandle } from 'virtua';
import { Stack } from '../ui/Stack';
import type { RowListProps } from './RowList';

/** Rows are drawn this far before they come into view, and others are asked for. */
const SPARE = 400;
/** Whatever flies by isn't seen. */
const SEEN_AFTER_MS = 250;

interface RowProps<T> {
  item: T;
  renderRow: (item: T) => ReactElement;
  onFocus: (item: T) => void;
}

/** The list takes no pointer while it scrolls, nor a moment longer: what was tapped just then got lost. */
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
  /** The height of what stands above them in the same scroller. */
  above: number;
}

/** The first row that is wholly between two heights of the list, or that fills all between them. */
function firstWithin(
  list: VirtualizerHandle,
  count: number,
  from: number,
  until: number,
): number | undefined {
  for (let place = list.findItemIndex(list.scrollOffset); place < count; place++) {
    const top = list.getItemOffset(place);
    const end = top + list.getItemSize(place);
    // Heights are fractions, positions aren't.
    if ((top > from - 1 && end < until + 1) || (top < from + 1 && end > until - 1)) return place;
    if (top > from) return undefined;
  }
}

/** Tells which row is seen first, once it has stood there for a moment. */
function useSeen<T>(onSeen?: (item: T, place: number) => void) {
  const tell = useRef(onSeen);
  tell.current = onSeen;
  const [last] = useState<{ item?: T; timer?: ReturnType<typeof setTimeout> }>({});
  useEffect(() => () => clearTimeout(last.timer), [last]);
  return useCallback(
    (item: T, place: number) => {
      clearTimeout(last.timer);
      if (item === last.item) return;
      last.timer = setTimeout(() => {
        last.item = item;
        tell.current?.(item, place);
      }, SEEN_AFTER_MS);
    },
    [last],
  );
}

/** Those in view, and the one with the focus: without it the keyboard would scroll no further. */
export default function VirtualRows<T>(props: VirtualRowsProps<T>) {
  const { data, keyOf, usualHeight, renderRow, scroller, above } = props;
  const list = useRef<VirtualizerHandle>(null);
  const [focused, setFocused] = useState<T>();
  const focus = useCallback((item: T) => setFocused(() => item), []);
  const see = useSeen(props.onSeen);
  const wasNearEnd = useRef(false);

  function look(areOthers = false) {
    const { scrollOffset = 0, scrollSize = 0, viewportSize = 0 } = list.current ?? {};
    // Not measured yet, or beneath another page.
    if (!list.current || !viewportSize) return;
    const from = scrollOffset - above;
    const isNearEnd = scrollSize - from - viewportSize < SPARE;
    if (isNearEnd && (areOthers || !wasNearEnd.current)) props.onEnd?.();
    wasNearEnd.current = isNearEnd;
    const place = firstWithin(list.current, data.length, from, from + viewportSize);
    if (place !== undefined) see(data[place]!, place);
  }
  // More rows may still not reach beyond the view.
  useEffect(() => look(true), [data]);

  const place = focused === undefined ? -1 : data.indexOf(focused);
  return (
    <Virtualizer
      ref={list}
      data={data}
      itemSize={usualHeight}
      bufferSize={SPARE}
      keepMounted={place < 0 ? undefined : [place]}
      scrollRef={scroller}
      startMargin={above}
      onScroll={() => look()}
      onResize={() => look()}
    >
      {(item) => <Row key={keyOf(item)} item={item} renderRow={renderRow} onFocus={focus} />}
    </Virtualizer>
  );
}
