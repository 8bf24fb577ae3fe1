import { FlashList, type FlashListRef } from '@shopify/flash-list';
import { type ReactElement, useCallback, useEffect, useRef } from 'react';
import type { ScrollViewProps, ViewStyle } from 'react-native';
import { Stack } from '../ui/Stack';

export interface RowListProps<T> extends Pick<ScrollViewProps, 'onScroll'> {
  data: readonly T[];
  /** The question that the rows answer: the answer to another one begins at its top. */
  of?: string;
  keyOf: (item: T) => string;
  /** Rows are drawn again for others of their kind. */
  kindOf?: (item: T) => string;
  /** Made once, as `renderRow` is: another one draws all rows again. */
  heightOf: (item: T) => number;
  renderRow: (item: T) => ReactElement;
  /** The last rows are near. */
  onEnd?: () => void;
  /** So much of its top lies under something else. */
  covered?: number;
  footer?: ReactElement | null;
  /** In place of rows where there are none. */
  empty: ReactElement;
  rowsStyle?: ViewStyle;
}

/** Thousands of rows whose heights are known. */
export function RowList<T>({ data, of, keyOf, kindOf, renderRow, onEnd, ...props }: RowListProps<T>) {
  const list = useRef<FlashListRef<T>>(null);
  useEffect(() => list.current?.scrollToOffset({ offset: 0, animated: false }), [of]);
  const renderItem = useCallback(({ item }: { item: T }) => renderRow(item), [renderRow]);
  return (
    <FlashList
      ref={list}
      data={data}
      keyExtractor={keyOf}
      getItemType={kindOf}
      renderItem={renderItem}
      onScroll={props.onScroll}
      scrollEventThrottle={16}
      contentContainerStyle={props.rowsStyle}
      keyboardShouldPersistTaps="handled"
      keyboardDismissMode="on-drag"
      maintainVisibleContentPosition={{ disabled: true }}
      onEndReachedThreshold={0.3}
      onEndReached={onEnd}
      ListHeaderComponent={<Stack height={props.covered} />}
      ListFooterComponent={props.footer}
      ListEmptyComponent={props.empty}
    />
  );
}
