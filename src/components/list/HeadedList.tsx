import { useIsFocused } from '@react-navigation/native';
import type { ReactElement } from 'react';
import { Animated, StyleSheet } from 'react-native';
import { Stack } from '../ui/Stack';
import { TouchPause } from '../ui/TouchPause';
import { RowList, type RowListProps } from './RowList';
import { useHidingHeader } from './useHidingHeader';

type HeadedListProps<T> = Omit<RowListProps<T>, 'onScroll' | 'covered'> & { header: ReactElement };

/** A list whose header hides while the user scrolls down. */
export function HeadedList<T>({ header, ...list }: HeadedListProps<T>) {
  const { header: headerProps, height, onScroll } = useHidingHeader();
  const isFocused = useIsFocused();
  return (
    <Stack fill style={{ overflow: 'hidden' }}>
      {/* The header comes before the rows, for the Tab key and for screen readers. */}
      <Animated.View {...headerProps} style={[styles.header, headerProps.style]}>
        {header}
      </Animated.View>
      <RowList {...list} onScroll={onScroll} covered={height} />
      {/* When the rows change or the page returns, a tap that was meant for the previous content must not press a
          row. */}
      <TouchPause key={`${isFocused} ${list.resetKey}`} />
    </Stack>
  );
}

const styles = StyleSheet.create({
  header: { position: 'absolute', zIndex: 1, top: 0, left: 0, right: 0, backgroundColor: '#FFFFFF' },
});
