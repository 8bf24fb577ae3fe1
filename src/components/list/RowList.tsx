import { FlashList, type FlashListRef, type ViewToken } from '@shopify/flash-list';
import { type ReactElement, useCallback, useEffect, useRef } from 'react';
import type { ScrollViewProps, ViewStyle } from 'react-native';
import { Stack } from '../ui/Stack';

export interface RowListProps<T> extends Pick<ScrollViewProps, 'onScroll'> {
  data: readonly T[];
  /** The list scrolls back to the top when this changes. Pass what selects the rows, such as a search text. */
  resetKey?: string;
  keyOf: (item: T) => string;
  /**
   * Rows of the same kind are reused for other items, so a row must not keep any state: it would appear in another row.
   */
  kindOf?: (item: T) => string;
  /** The height of most rows, which decides how many are rendered at first. Rows can have any height. */
  usualHeight: number;
  /** Has to stay the same function: a new one renders all rows again. */
  renderRow: (item: T) => ReactElement;
  /** Called when the user pulls the rows down to reload them. Phones only. */
  onRefresh?: () => unknown;
  isRefreshing?: boolean;
  /** Called when the last rows are near. */
  onEnd?: () => void;
  /** Called when another row is the first that is completely visible, or that fills the list. */
  onSeen?: (item: T, index: number) => void;
  /** Set if rows contain text fields. */
  hasFields?: boolean;
  /** The height of the header that covers the top of the list. */
  covered?: number;
  /** Scrolls with the rows, and keeps its state when they change. */
  header?: ReactElement;
  footer?: ReactElement | null;
  /** Shown if there are no rows. */
  empty: ReactElement;
  rowsStyle?: ViewStyle;
  /**
   * Set if rows contain nothing to press. The list then takes the focus itself, so that keyboard users can scroll it.
   */
  isReadOnly?: boolean;
}

const wholly = { viewAreaCoveragePercentThreshold: 100 };

/** A list for thousands of rows of any height. */
export function RowList<T>({
  data,
  resetKey,
  keyOf,
  kindOf,
  renderRow,
  onEnd,
  onSeen,
  ...props
}: RowListProps<T>) {
  const list = useRef<FlashListRef<T>>(null);
  useEffect(() => list.current?.scrollToOffset({ offset: 0, animated: false }), [resetKey]);
  const renderItem = useCallback(({ item }: { item: T }) => renderRow(item), [renderRow]);
  const first = useRef<T>(undefined);
  function reportSeen({ viewableItems: [seen] }: { viewableItems: ViewToken<T>[] }) {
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
      // On iOS the keyboard would cover a field in a row.
      automaticallyAdjustKeyboardInsets={props.hasFields}
      maintainVisibleContentPosition={{ disabled: true }}
      onEndReachedThreshold={0.3}
      onEndReached={onEnd}
      viewabilityConfig={wholly}
      onViewableItemsChanged={onSeen && reportSeen}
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
