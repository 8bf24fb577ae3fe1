import {
  memo,
  type ReactElement,
  type Ref,
  useCallback,
  useEffect,
  useImperativeHandle,
  useMemo,
  useRef,
  useState,
} from 'react';
import {
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  ScrollView,
  StyleSheet,
  useWindowDimensions,
  type ViewStyle,
} from 'react-native';
import { Stack } from '../ui/Stack';
import type { RowListProps } from './RowList';

/** Rows are drawn this far before they come into view, on either side, and others come each so many points. */
const SPARE = 400;
const STEP = 40;

interface RowProps<T> {
  item: T;
  top: number;
  height: number;
  renderRow: (item: T) => ReactElement;
  onFocus: (item: T) => void;
}

const Row = memo(function Row<T>({ item, top, height, renderRow, onFocus }: RowProps<T>) {
  return (
    <Stack height={height} style={[styles.row, { top }]} onFocus={() => onFocus(item)}>
      {renderRow(item)}
    </Stack>
  );
}) as <T>(props: RowProps<T>) => ReactElement;

/** Where each row begins, and at the end where the last one does. */
function edgesOf<T>(data: readonly T[], heightOf: (item: T) => number): number[] {
  const edges = [0];
  for (const item of data) edges.push(edges.at(-1)! + heightOf(item));
  return edges;
}

interface Follower {
  follow(y: number): void;
}

type RowsProps<T> = Pick<RowListProps<T>, 'data' | 'keyOf' | 'heightOf' | 'renderRow' | 'onEnd'> & {
  ref: Ref<Follower>;
};

/** Those in view, and the one with the focus: without it the keyboard would scroll no further. */
function Rows<T>({ data, keyOf, heightOf, renderRow, onEnd, ref }: RowsProps<T>) {
  const [y, setY] = useState(0);
  useImperativeHandle(ref, () => ({ follow: (next) => setY(Math.floor(next / STEP) * STEP) }), []);
  const [focused, setFocused] = useState<T>();
  const focus = useCallback((item: T) => setFocused(() => item), []);
  const edges = useMemo(() => edgesOf(data, heightOf), [data, heightOf]);
  const until = y + useWindowDimensions().height + SPARE;
  const shown = data.flatMap((item, place) => {
    const [top, end] = [edges[place]!, edges[place + 1]!];
    return item === focused || (end > y - SPARE && top < until) ? { item, top, height: end - top } : [];
  });

  const isAtEnd = edges.at(-1)! < until;
  const end = useRef(onEnd);
  end.current = onEnd;
  // More rows may still not reach beyond the view.
  useEffect(() => {
    if (isAtEnd) end.current?.();
  }, [isAtEnd, data]);

  return (
    <Stack height={edges.at(-1)}>
      {shown.map((row) => (
        <Row key={keyOf(row.item)} {...row} renderRow={renderRow} onFocus={focus} />
      ))}
    </Stack>
  );
}

/** Measures nothing, and draws only rows as it scrolls: in a browser all else holds a long list up. */
export function RowList<T>({
  of,
  rowsStyle,
  covered = 0,
  footer,
  empty,
  onScroll,
  ...rows
}: RowListProps<T>) {
  const shown = useRef<Follower>(null);
  const scroller = useRef<ScrollView>(null);
  useEffect(() => scroller.current?.scrollTo({ y: 0, animated: false }), [of]);
  function follow(event: NativeSyntheticEvent<NativeScrollEvent>) {
    // The end of a scroll is reported late, and beneath another page every position reads 0.
    if (!event.nativeEvent.layoutMeasurement.height) return;
    shown.current?.follow(event.nativeEvent.contentOffset.y);
    onScroll?.(event);
  }
  return (
    <ScrollView
      ref={scroller}
      // Without rows nothing inside takes the focus, and keyboards scroll it all the same.
      tabIndex={rows.data.length ? undefined : 0}
      onScroll={follow}
      scrollEventThrottle={16}
      // What gets the focus is scrolled to where nothing covers it.
      style={{ scrollPaddingTop: covered } as ViewStyle}
      contentContainerStyle={rowsStyle}
      keyboardShouldPersistTaps="handled"
    >
      <Stack height={covered} />
      {rows.data.length ? <Rows {...rows} ref={shown} /> : empty}
      {footer}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  // Nothing outside a row has to be laid out anew with it. The mark of the focus may lie around it.
  row: { position: 'absolute', left: 0, right: 0, contain: 'layout size style' } as ViewStyle,
});
