import { FlashList, type FlashListRef, type ViewToken } from '@shopify/flash-list';
import { type ReactElement, useCallback, useEffect, useRef } from 'react';
import type { ScrollViewProps, ViewStyle } from 'react-native';
import { Stack } from '../ui/Stack';

export interface RowListProps<T> extends Pick<ScrollViewProps, 'onScroll'> {
  data: readonly T[];
  /** The question that the rows answer: the answer to another one begins at its top. */
  of?: string;
  keyOf: (item: T) => string;
  /** Rows are drawn again for others of their kind: what a row holds that isn't in its item turns up elsewhere. */
  kindOf?: (item: T) => string;
  /** What most rows take. Each may take what it wants; this tells how many to begin with. */
  usualHeight: number;
  /** Made once: another one draws all rows again. */
  renderRow: (item: T) => ReactElement;
  /** Phones only: somebody pulls the rows down to have them loaded anew. */
  onRefresh?: () => unknown;
  isRefreshing?: boolean;
  /** The last rows are near. */
  onEnd?: () => void;
  /** Another row is now the first that is wholly in view, or that fills it. */
  onSeen?: (item: T, place: number) => void;
  /** Somebody can type in a row. */
  hasFields?: boolean;
  /** So much of its top lies under something else. */
  covered?: number;
  /** Scrolls with the rows, and stays there while they change. */
  header?: ReactElement;
  footer?: ReactElement | null;
  /** In place of rows where there are none. */
  empty: ReactElement;
  rowsStyle?: ViewStyle;
  /** Nothing in the rows can be pressed: keyboards scroll the list itself. */
  isReadOnly?: boolean;
}

const wholly = { viewAreaCoveragePercentThreshold: 100 };

/** Thousands of rows, however high each of them is. */
export function RowList<T>({ data, of, keyOf, kindOf, renderRow, onEnd, onSeen, ...props }: RowListProps<T>) {
  const list = useRef<FlashListRef<T>>(null);
  useEffect(() => list.current?.scrollToOffset({ offset: 0, animated: false }), [of]);
  const renderItem = useCallback(({ item }: { item: T }) => renderRow(item), [renderRow]);
  const first = useRef<T>(undefined);
  function see({ viewableItems: [seen] }: { viewableItems: ViewToken<T>[] }) {
    if (!seen || seen.item === first.current) return;
    first.current = seen.item;
    onSeen?.(seen.item, seen.index ?? 0);
  }
  return (
    <FlashList
      ref={list}
      data={data}
      keyExtractor={keyOf}
      getItemType={kindOf}
      renderItem={renderItem}
      onScroll={props.onScroll}
      onRefresh={props.onRefresh && (() => void props.onRefresh?.())}
      refreshing={props.isRefreshing}
      scrollEventThrottle={16}
      contentContainerStyle={props.rowsStyle}
      keyboardShouldPersistTaps="handled"
      keyboardDismissMode="on-drag"
      // iPhones lay their keyboard over a field that stands in a row.
      automaticallyAdjustKeyboardInsets={props.hasFields}
      maintainVisibleContentPosition={{ disabled: true }}
      onEndReachedThreshold={0.3}
      onEndReached={onEnd}
      viewabilityConfig={wholly}
      onViewableItemsChanged={onSeen && see}
      ListHeaderComponent={
        <>
          <Stack height={props.covered} />
          {props.header}
        </>
      }
      ListFooterComponent={props.footer}
      ListEmptyComponent={props.empty}
    />
  );
}
