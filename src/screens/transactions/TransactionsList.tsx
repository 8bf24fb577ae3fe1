/*
 * Lists transactions under day headings, either page by page or as a plain list of what was loaded
 * first. Both variants keep their own filters, pass them to `useTransactions`, turn the returned
 * items into rows with `rowsOf`, and draw them through the same row renderer. Row objects are
 * cached outside the components, and the callbacks keep their identity, because memoized rows are
 * skipped only if their props stay the same. Pressing a row opens its details, and the list
 * refreshes after the user returns.
 */
import { useNavigation } from '@react-navigation/native';
import { memo, type ReactElement, useCallback, useEffect, useMemo, useRef, useState } from 'react';
import { StyleSheet } from 'react-native';
import { CustomActivityIndicator } from '../../components/button/CustomActivityIndicator';
import { Container } from '../../components/layout/Container';
import { PageHeading } from '../../components/layout/PageHeading';
import { HeadedList } from '../../components/list/HeadedList';
import { HEADER_HEIGHT, SelectRowHeader } from '../../components/list/SelectRowHeader';
import { LoadFailed } from '../../components/status/LoadFailed';
import { NoRecords } from '../../components/status/NoRecords';
import { Stack } from '../../components/ui/Stack';
import {
  type SelectedAccounts,
  TransactionSearchAndFilters,
} from '../../domains/wallet/TransactionSearchAndFilters';
import { TransactionsDimmer } from '../../domains/wallet/TransactionsDimmer';
import { useInView } from '../../hooks/onReturn';
import { screenHeight } from '../../platform/screen';
import { useServices } from '../../services/useServices';
import { readIsMoving } from '../../stores/readers';
import { stores } from '../../stores/stores';
import { useObserved } from '../../stores/useObserved';
import { clicked } from '../../telemetry/events';
import { formatDateToMMMDYYYY, groupByDate } from '../../utils/dates';
import type { TransactionListItem } from './pagedList';
import { ROW_HEIGHT, TransactionRow } from './TransactionRow';
import { useTransactions } from './useTransactions';

const NONE = 'You don’t have any transactions.';
const FAILED = 'Your transactions didn’t load.';

/** The plain list searches when the user hasn't typed for this long. */
const QUIET_MS = 300;

/** Includes the space above the header. */
const DAY_HEIGHT = HEADER_HEIGHT + 16;

type Row = { day: string } | { item: TransactionListItem; isLast: boolean };

/** Unchanged rows stay the same objects, so that loading another page doesn't render them again. */
const cachedRows = new WeakMap<TransactionListItem, Row>();
/**
 * Strings can't be keys of a `WeakMap`, so this map keeps one small object for each day that was
 * shown.
 */
const cachedDays = new Map<string, Row>();

function dayOf(day: string): Row {
  const row = cachedDays.get(day) ?? { day };
  cachedDays.set(day, row);
  return row;
}

/**
 * A row is rebuilt when `isLast` changes. If a day ends with its third transaction and the next
 * page brings a fourth, the third row gets a new object and its bottom line, while the first two
 * are reused. The lookup goes by object, so an item that arrives as a new object gets a new row
 * too.
 */
function rowOf(item: TransactionListItem, isLast: boolean): Row {
  const before = cachedRows.get(item);
  if (before && 'item' in before && before.isLast === isLast) return before;
  const row = { item, isLast };
  cachedRows.set(item, row);
  return row;
}

/** A heading for each day, followed by its transactions. */
export const rowsOf = (items: readonly TransactionListItem[]): Row[] =>
  groupByDate(
    items.map((item) => ({ item, date: item.date ?? '' })),
    'date',
  ).flatMap(({ date, records }) => [
    dayOf(date),
    ...records.map(({ item }, index) => rowOf(item, index === records.length - 1)),
  ]);

/**
 * React needs a different key for each row, so this relies on items without duplicate ids.
 */
const keyOf = (row: Row) => ('day' in row ? `transaction-date-${row.day}` : row.item._id);
const kindOf = (row: Row) => ('day' in row ? 'day' : 'transaction');

/**
 * `onlyKivoSelected` is only the starting value; a later change of the prop doesn't reach the
 * filter. The names of the fields and setters matter, because both objects are spread into the
 * search component's props.
 */
function useFilters(onlyKivoSelected: boolean) {
  const [searchText, setSearchText] = useState('');
  const [selectedAccounts, setSelectedAccounts] = useState<SelectedAccounts>({});
  const [onlyKivo, setOnlyKivo] = useState(onlyKivoSelected);
  const filter = { searchText, selectedAccounts, onlyKivo };
  return { filter, setters: { setSearchText, setSelectedAccounts, setOnlyKivo } };
}

/**
 * Returns a function that opens a transaction. Refreshes the list when the user comes back, and when a money movement
 * has ended that was started on a screen that is closed by now.
 */
function useOpenTransaction(refresh: () => unknown) {
  const { nav } = useServices();
  // Holds the `refresh` of the latest render, so the callbacks below can stay the same and still
  // refresh the list for the current filter.
  const refreshList = useRef(refresh);
  refreshList.current = refresh;

  // The first time in view only sets this flag, because the list is loading for the first time
  // then anyway.
  const wasLeft = useRef(false);
  useInView(
    useCallback(() => {
      if (wasLeft.current) refreshList.current();
      wasLeft.current = true;
    }, []),
  );

  const page = useNavigation();
  const isMoving = useObserved(readIsMoving);
  const wasMoving = useRef(isMoving);
  useEffect(() => {
    // Only the change from moving to not moving counts. If another screen has the focus at that
    // moment, nothing happens here, and the callback above refreshes when the user returns.
    if (wasMoving.current && !isMoving && page.isFocused()) refreshList.current();
    wasMoving.current = isMoving;
  }, [isMoving, page]);

  // Without dependencies this stays one function for the life of the list, which keeps `renderRow`
  // and the memoized rows stable.
  return useCallback((item: TransactionListItem) => {
    stores.global.setUpdateTransactionSuccess(false);
    clicked('(KA) Clicked transaction on View Transactions Screen');
    nav.push('TransactionDetails', { params: item });
  }, []);
}

type RenderRow = (row: Row) => ReactElement;

function useRenderRow(open: (item: TransactionListItem) => void, isPlain: boolean): RenderRow {
  return useCallback(
    (row) =>
      'day' in row ? (
        <Stack height={DAY_HEIGHT} justify="end">
          <SelectRowHeader compact title={formatDateToMMMDYYYY(row.day) ?? ''} />
        </Stack>
      ) : (
        <TransactionRow {...row} isPlain={isPlain} onPress={open} />
      ),
    [open, isPlain],
  );
}

const Spinner = () => (
  <Stack center py="s4">
    <CustomActivityIndicator size={48} />
  </Stack>
);

/**
 * Loading is checked before failure, so a retry replaces the error by the dimmer. "No
 * transactions" appears only after a load that has ended without an error.
 */
function EmptyList({
  isLoading,
  hasFailed,
  loadNext,
  height,
}: ReturnType<typeof useTransactions> & { height: number }) {
  if (isLoading) return <TransactionsDimmer />;
  if (hasFailed)
    return (
      <Stack height={height}>
        <LoadFailed message={FAILED} onRetry={loadNext} />
      </Stack>
    );
  return <NoRecords height={height} message={NONE} />;
}

interface TransactionsListProps {
  /** Loads more pages while the user scrolls. Otherwise only the newest transactions are shown. */
  enablePagination?: boolean;
  onlyKivoSelected?: boolean;
}

function PagedList({ onlyKivoSelected = false }: TransactionsListProps) {
  const { filter, setters } = useFilters(onlyKivoSelected);
  const transactions = useTransactions(filter);
  const { queryKey, items, isLoading, hasFailed, hasMore, loadNext, refresh } = transactions;
  // Grouping runs again only when the items change, not when the user types or a loading flag
  // flips.
  const rows = useMemo(() => rowsOf(items), [items]);
  const renderRow = useRenderRow(useOpenTransaction(refresh), false);

  return (
    <HeadedList
      data={rows}
      resetKey={queryKey}
      keyOf={keyOf}
      kindOf={kindOf}
      usualHeight={ROW_HEIGHT}
      renderRow={renderRow}
      rowsStyle={styles.rows}
      onEnd={() => {
        // After an error, reaching the end again doesn't send another request. The user has to
        // press retry in the footer.
        if (!isLoading && !hasFailed && hasMore) loadNext();
      }}
      header={
        <>
          <PageHeading title="Transactions" />
          <TransactionSearchAndFilters {...filter} {...setters} />
        </>
      }
      empty={<EmptyList {...transactions} height={screenHeight - 300} />}
      footer={
        items.length === 0 ? null : hasFailed ? (
          <LoadFailed compact message={FAILED} onRetry={loadNext} />
        ) : isLoading || hasMore ? (
          <Spinner />
        ) : null
      }
    />
  );
}

/**
 * The search text exists twice: the filter's copy follows the input at once, while the local copy
 * feeds the query after the pause. Each keystroke clears the previous timer, so typing "abc"
 * quickly changes the query once. The other filters take effect immediately.
 */
function PlainList({ onlyKivoSelected = false }: TransactionsListProps) {
  const { filter, setters } = useFilters(onlyKivoSelected);
  const [searchText, setSearchText] = useState('');
  useEffect(() => {
    const timer = setTimeout(() => setSearchText(filter.searchText), QUIET_MS);
    return () => clearTimeout(timer);
  }, [filter.searchText]);
  const transactions = useTransactions({ ...filter, searchText });
  const { items, refresh } = transactions;
  const renderRow = useRenderRow(useOpenTransaction(refresh), true);
  return (
    <>
      <TransactionSearchAndFilters {...filter} {...setters} />
      <Container>
        {rowsOf(items).map((row) => (
          <Stack key={keyOf(row)}>{renderRow(row)}</Stack>
        ))}
        {!items.length && <EmptyList {...transactions} height={550} />}
      </Container>
    </>
  );
}

/**
 * Two components, because each calls different hooks. Switching `enablePagination` mounts the
 * other one, which starts with fresh filters.
 */
export const TransactionsList = memo(function TransactionsList(props: TransactionsListProps) {
  return props.enablePagination ? <PagedList {...props} /> : <PlainList {...props} />;
});

const styles = StyleSheet.create({
  rows: { paddingHorizontal: 16, paddingBottom: 24 },
});
