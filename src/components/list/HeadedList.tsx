import { useIsFocused } from '@react-navigation/native';
import type { ReactElement } from 'react';
import { Animated, StyleSheet } from 'react-native';
import { Stack } from '../ui/Stack';
import { TouchPause } from '../ui/TouchPause';
import { RowList, type RowListProps } from './RowList';
import { useHidingHeader } from './useHidingHeader';

type HeadedListProps<T> = Omit<RowListProps<T>, 'onScroll' | 'covered'> & { header: ReactElement };

/** Rows under a header that makes room while the person scrolls down. */
export function HeadedList<T>({ header, ...list }: HeadedListProps<T>) {
  const { header: moving, height, onScroll } = useHidingHeader();
  const isFocused = useIsFocused();
  return (
    <Stack fill style={{ overflow: 'hidden' }}>
      {/* Before the rows, for the keyboard and for screen readers. */}
      <Animated.View {...moving} style={[styles.header, moving.style]}>
        {header}
      </Animated.View>
      <RowList {...list} onScroll={onScroll} covered={height} />
      {/* Whoever meant what stood here before, a row or a page above, must not press another row. */}
      <TouchPause key={`${isFocused} ${list.of}`} />
    </Stack>
  );
}

const styles = StyleSheet.create({
  header: { position: 'absolute', zIndex: 1, top: 0, left: 0, right: 0, backgroundColor: '#FFFFFF' },
});
