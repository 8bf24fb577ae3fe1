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
import { useInView } from '../../hooks/useReturn';
import { screenHeight } from '../../platform/screen';
import { useServices } from '../../services/useServices';
import { readIsMoving } from '../../stores/readers';
import { stores } from '../../stores/stores';
import { useObserved } from '../../stores/useObserved';
import { clicked } from '../../telemetry/events';
import { formatDateToMMMDYYYY, groupByDate } from '../../utils/dates';
import type { TransactionListItem } from './pages';
import { ROW_HEIGHT, TransactionRow } from './TransactionRow';
import { useTransactions } from './useTransactions';

const NONE = 'You don’t have any transactions.';
const FAILED = 'Your transactions didn’t load.';

/** The plain form waits until the person has stopped typing. */
const QUIET_MS = 300;

/** Under some room. */
const DAY_HEIGHT = HEADER_HEIGHT + 16;

type Row = { day: string } | { item: TransactionListItem; isLast: boolean };

/** Rows that say the same are the same, so that a new page draws none of the old ones again. */
const known = new WeakMap<TransactionListItem, Row>();
const knownDays = new Map<string, Row>();

function dayOf(day: string): Row {
  const row = knownDays.get(day) ?? { day };
  knownDays.set(day, row);
  return row;
}

function rowOf(item: TransactionListItem, isLast: boolean): Row {
  const before = known.get(item);
  if (before && 'item' in before && before.isLast === isLast) return before;
  const row = { item, isLast };
  known.set(item, row);
  return row;
}

/** The rows below each other, each day under its own heading. */
export const rowsOf = (items: readonly TransactionListItem[]): Row[] =>
  groupByDate(
    items.map((item) => ({ item, date: item.date ?? '' })),
    'date',
  ).flatMap(({ date, records }) => [
    dayOf(date),
    ...records.map(({ item }, index) => rowOf(item, index === records.length - 1)),
  ]);

const keyOf = (row: Row) => ('day' in row ? `transaction-date-${row.day}` : row.item._id);
const kindOf = (row: Row) => ('day' in row ? 'day' : 'transaction');

function useFilters(onlyKivoSelected: boolean) {
  const [searchText, setSearchText] = useState('');
  const [selectedAccounts, setSelectedAccounts] = useState<SelectedAccounts>({});
  const [onlyKivo, setOnlyKivo] = useState(onlyKivoSelected);
  const filter = { searchText, selectedAccounts, onlyKivo };
  return { filter, setters: { setSearchText, setSelectedAccounts, setOnlyKivo } };
}

/**
 * Opens one of them, and keeps the list up to date: whenever the person is back, and when money has moved that was sent
 * from a page that is closed by now.
 */
function useOpening(refresh: (openedId?: string) => unknown) {
  const { nav } = useServices();
  const openedId = useRef<string>(undefined);
  const renew = useRef(() => {});
  renew.current = () => void refresh(openedId.current);

  const wasLeft = useRef(false);
  useInView(
    useCallback(() => {
      if (wasLeft.current) renew.current();
      wasLeft.current = true;
    }, []),
  );

  const page = useNavigation();
  const isMoving = useObserved(readIsMoving);
  const wasMoving = useRef(isMoving);
  useEffect(() => {
    if (wasMoving.current && !isMoving && page.isFocused()) renew.current();
    wasMoving.current = isMoving;
  }, [isMoving, page]);

  return useCallback((item: TransactionListItem) => {
    stores.global.setUpdateTransactionSuccess(false);
    clicked('(KA) Clicked transaction on View Transactions Screen');
    openedId.current = item._id;
    nav.push('TransactionDetails', { params: item });
  }, []);
}

type Draw = (row: Row) => ReactElement;

function useDraw(open: (item: TransactionListItem) => void, isPlain: boolean): Draw {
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

/** What stands in the place of rows where there are none. */
function Instead({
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
  /** More comes as the person scrolls. Without it there is one page, the newest. */
  enablePagination?: boolean;
  onlyKivoSelected?: boolean;
}

function PagedList({ onlyKivoSelected = false }: TransactionsListProps) {
  const { filter, setters } = useFilters(onlyKivoSelected);
  const transactions = useTransactions(filter);
  const { of, items, isLoading, hasFailed, hasMore, loadNext, refresh } = transactions;
  const rows = useMemo(() => rowsOf(items), [items]);
  const draw = useDraw(useOpening(refresh), false);

  return (
    <HeadedList
      data={rows}
      resetKey={of}
      keyOf={keyOf}
      kindOf={kindOf}
      usualHeight={ROW_HEIGHT}
      renderRow={draw}
      rowsStyle={styles.rows}
      onEnd={() => {
        if (!isLoading && !hasFailed && hasMore) loadNext();
      }}
      header={
        <>
          <PageHeading title="Transactions" />
          <TransactionSearchAndFilters {...filter} {...setters} />
        </>
      }
      empty={<Instead {...transactions} height={screenHeight - 300} />}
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

function PlainList({ onlyKivoSelected = false }: TransactionsListProps) {
  const { filter, setters } = useFilters(onlyKivoSelected);
  const [searchText, setSearchText] = useState('');
  useEffect(() => {
    const timer = setTimeout(() => setSearchText(filter.searchText), QUIET_MS);
    return () => clearTimeout(timer);
  }, [filter.searchText]);
  const transactions = useTransactions({ ...filter, searchText });
  const { items, refresh } = transactions;
  const draw = useDraw(useOpening(refresh), true);
  return (
    <>
      <TransactionSearchAndFilters {...filter} {...setters} />
      <Container>
        {rowsOf(items).map((row) => (
          <Stack key={keyOf(row)}>{draw(row)}</Stack>
        ))}
        {!items.length && <Instead {...transactions} height={550} />}
      </Container>
    </>
  );
}

export const TransactionsList = memo(function TransactionsList(props: TransactionsListProps) {
  return props.enablePagination ? <PagedList {...props} /> : <PlainList {...props} />;
});

const styles = StyleSheet.create({
  rows: { paddingHorizontal: 16, paddingBottom: 24 },
});
