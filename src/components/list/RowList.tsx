import { FlashList } from '@shopify/flash-list';
import type { ReactElement } from 'react';
import type { ScrollViewProps } from 'react-native';

export interface RowListProps<T> extends Pick<ScrollViewProps, 'onScroll'> {
  data: readonly T[];
  keyOf: (item: T) => string;
  rowHeight: number;
  /** Made once: another one draws all rows again. */
  renderRow: (item: T) => ReactElement;
  header: ReactElement;
  footer: ReactElement;
  /** In place of rows where there are none. */
  empty: ReactElement;
}

/** Thousands of rows of one height. */
export const RowList = <T,>({ data, keyOf, renderRow, header, footer, empty, onScroll }: RowListProps<T>) => (
  <FlashList
    data={data}
    keyExtractor={keyOf}
    renderItem={({ item }) => renderRow(item)}
    onScroll={onScroll}
    scrollEventThrottle={16}
    keyboardShouldPersistTaps="handled"
    keyboardDismissMode="on-drag"
    maintainVisibleContentPosition={{ disabled: true }}
    ListHeaderComponent={header}
    ListFooterComponent={footer}
    ListEmptyComponent={empty}
  />
);
