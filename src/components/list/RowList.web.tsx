import { memo, type ReactElement, type Ref, useImperativeHandle, useRef, useState } from 'react';
import {
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  ScrollView,
  StyleSheet,
  type ViewStyle,
} from 'react-native';
import { screenHeight } from '../../platform/screen';
import { Stack } from '../ui/Stack';
import type { RowListProps } from './RowList';

/** Rows that are drawn before they come into view, on either side. */
const SPARE = 6;

interface RowProps<T> {
  item: T;
  top: number;
  height: number;
  renderRow: (item: T) => ReactElement;
}

const Row = memo(function Row<T>({ item, top, height, renderRow }: RowProps<T>) {
  return (
    <Stack height={height} style={[styles.row, { top }]}>
      {renderRow(item)}
    </Stack>
  );
}) as <T>(props: RowProps<T>) => ReactElement;

interface Follower {
  follow(y: number): void;
}

type RowsProps<T> = Pick<RowListProps<T>, 'data' | 'rowHeight' | 'renderRow'> & { ref: Ref<Follower> };

/** Grows with each other list. */
function useTurn(data: object): number {
  const turn = useRef({ data, count: 0 });
  if (turn.current.data !== data) turn.current = { data, count: turn.current.count + 1 };
  return turn.current.count;
}

/**
 * Those in view. A row that leaves on one side comes back on the other, but never in another list: whoever has the
 * focus on it would press something else.
 */
function Rows<T>({ data, rowHeight, renderRow, ref }: RowsProps<T>) {
  const [first, setFirst] = useState(0);
  const turn = useTurn(data);
  useImperativeHandle(ref, () => ({ follow: (y) => setFirst(Math.floor(y / rowHeight)) }), [rowHeight]);
  const count = Math.ceil(screenHeight / rowHeight) + 2 * SPARE;
  const start = Math.max(0, Math.min(first - SPARE, data.length - count));
  return (
    <Stack height={data.length * rowHeight}>
      {data.slice(start, start + count).map((item, place) => (
        <Row
          key={`${turn}-${(start + place) % count}`}
          item={item}
          top={(start + place) * rowHeight}
          height={rowHeight}
          renderRow={renderRow}
        />
      ))}
    </Stack>
  );
}

/** Measures nothing, and draws only rows as it scrolls: in a browser all else holds a long list up. */
export function RowList<T>({ header, footer, empty, onScroll, ...rows }: RowListProps<T>) {
  const shown = useRef<Follower>(null);
  function follow(event: NativeSyntheticEvent<NativeScrollEvent>) {
    shown.current?.follow(event.nativeEvent.contentOffset.y);
    onScroll?.(event);
  }
  return (
    // Without rows nothing inside takes the focus, and keyboards scroll it all the same.
    <ScrollView
      tabIndex={rows.data.length ? undefined : 0}
      onScroll={follow}
      scrollEventThrottle={16}
      keyboardShouldPersistTaps="handled"
    >
      {header}
      {rows.data.length ? <Rows {...rows} ref={shown} /> : empty}
      {footer}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  // Nothing outside a row has to be laid out anew with it.
  row: { position: 'absolute', left: 0, right: 0, contain: 'strict' } as ViewStyle,
});
