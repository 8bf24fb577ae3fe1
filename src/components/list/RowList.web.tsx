import { memo, type ReactElement, useState } from 'react';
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

/** Measures nothing: in a browser that is what holds a long list up. A row that leaves on one side comes back on the other. */
export function RowList<T>({ data, rowHeight, renderRow, header, footer, empty, onScroll }: RowListProps<T>) {
  const [first, setFirst] = useState(0);
  const count = Math.ceil(screenHeight / rowHeight) + 2 * SPARE;
  const start = Math.max(0, Math.min(first - SPARE, data.length - count));

  function follow(event: NativeSyntheticEvent<NativeScrollEvent>) {
    setFirst(Math.floor(event.nativeEvent.contentOffset.y / rowHeight));
    onScroll?.(event);
  }
  return (
    <ScrollView onScroll={follow} scrollEventThrottle={16} keyboardShouldPersistTaps="handled">
      {header}
      {data.length ? (
        <Stack height={data.length * rowHeight}>
          {data.slice(start, start + count).map((item, place) => (
            <Row
              key={(start + place) % count}
              item={item}
              top={(start + place) * rowHeight}
              height={rowHeight}
              renderRow={renderRow}
            />
          ))}
        </Stack>
      ) : (
        empty
      )}
      {footer}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  // Nothing outside a row has to be laid out anew with it.
  row: { position: 'absolute', left: 0, right: 0, contain: 'strict' } as ViewStyle,
});
