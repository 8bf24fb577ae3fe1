import { memo, type ReactElement, type RefObject, useEffect, useRef, useState } from 'react';
import { ScrollView } from 'react-native';
import { screenHeight } from '../../platform/screen';
import { Stack } from '../ui/Stack';

interface RowProps<T> {
  /** All rows are equally high. */
  rowHeight: number;
  /**
   * The same function each time, outside the component or kept by `useCallback`. Rows are used again for other items
   * as they scroll by: they must draw what their properties say.
   */
  renderRow: (item: T) => ReactElement;
}

interface LongListProps<T> extends RowProps<T> {
  data: readonly T[];
}

/** Rows that stand ready above and below what is seen. */
const AHEAD = 5;

/** Browsers then lay out the changed row by itself. React Native's types don't know it. */
const alone = { contain: 'strict' } as object;

const Row = memo(function Row<T>({
  item,
  index,
  rowHeight,
  renderRow,
}: RowProps<T> & { item: T; index: number }) {
  return (
    <Stack pin="top" height={rowHeight} style={{ top: index * rowHeight, ...alone }}>
      {renderRow(item)}
    </Stack>
  );
}) as <T>(props: RowProps<T> & { item: T; index: number }) => ReactElement;

type Follow = (offset: number) => void;

/** The rows around the place that the list was scrolled to. The list itself isn't drawn again. */
function Rows<T>({ data, follow, ...row }: LongListProps<T> & { follow: RefObject<Follow | null> }) {
  const { rowHeight } = row;
  const [first, setFirst] = useState(0);
  const slots = Math.ceil(screenHeight / rowHeight) + 2 * AHEAD;
  useEffect(() => {
    follow.current = (offset) => {
      const top = Math.floor(offset / rowHeight) - AHEAD;
      setFirst(Math.max(0, Math.min(top, data.length - slots)));
    };
  }, [follow, rowHeight, data.length, slots]);
  return data
    .slice(first, first + slots)
    .map((item, place) => <Row key={(first + place) % slots} item={item} index={first + place} {...row} />);
}

/** A list of any length that scrolls smoothly on slow phones too: a screenful of rows plays all of them. */
export function LongList<T>(props: LongListProps<T>) {
  const follow = useRef<Follow>(null);
  return (
    <ScrollView
      scrollEventThrottle={16}
      onScroll={({ nativeEvent }) => follow.current?.(nativeEvent.contentOffset.y)}
    >
      <Stack height={props.data.length * props.rowHeight}>
        <Rows {...props} follow={follow} />
      </Stack>
    </ScrollView>
  );
}
