import { useCallback, useEffect, useMemo, useState } from 'react';
import { CustomButton } from '../../components/button/CustomButton';
import { Container } from '../../components/layout/Container';
import { LayoutWrapper } from '../../components/layout/LayoutWrapper';
import { PageHeading } from '../../components/layout/PageHeading';
import { StickyFooter } from '../../components/layout/StickyFooter';
import { RowList } from '../../components/list/RowList';
import { SelectRowHeader } from '../../components/list/SelectRowHeader';
import { SettingItemDimmer } from '../../components/skeleton/dimmers';
import { LoadFailed } from '../../components/status/LoadFailed';
import { NoRecords } from '../../components/status/NoRecords';
import { SearchField } from '../../components/ui/SearchField';
import { Stack } from '../../components/ui/Stack';
import { TouchPause } from '../../components/ui/TouchPause';
import { useGetStatus } from '../../domains/user/useGetStatus';
import { useBackKey } from '../../hooks/useBackKey';
import { useParams } from '../../hooks/useParams';
import type { DetectedTransaction } from '../../operations/advanceResponses';
import { useServices } from '../../services/useServices';
import { stores } from '../../stores/stores';
import { clicked } from '../../telemetry/events';
import { formatDateToMMMDYYYY, groupByDate } from '../../utils/dates';
import { getTransactionLogo } from '../../utils/logos';
import { inDollars } from '../../utils/money';
import { LAST_STEP } from './reviewStatementSteps';
import { ROW_HEIGHT, SelectRowItem } from './SelectRowItem';
import { useReview } from './useReview';

declare module '../../constants/routes' {
  interface ScreenParams {
    ReviewStatement: { step: number };
  }
}

/** The search starts when the user has stopped typing for this long. */
const SEARCH_DELAY_MS = 300;

type Row = { day: string } | { transaction: DetectedTransaction; isLast: boolean };

/** The transactions that match the search, with a heading for each day. */
export function getIncomeBillTransactions(list: readonly DetectedTransaction[], searchText: string): Row[] {
  const found = list.filter(({ name = '' }) => name.toLowerCase().includes(searchText.toLowerCase()));
  return groupByDate(found, 'date').flatMap(({ date, records }) => [
    { day: date },
    ...records.map((transaction, index) => ({ transaction, isLast: index === records.length - 1 })),
  ]);
}

function Search({ onSearch }: { onSearch: (text: string) => void }) {
  const [text, setText] = useState('');
  useEffect(() => {
    const timer = setTimeout(() => onSearch(text), SEARCH_DELAY_MS);
    return () => clearTimeout(timer);
  }, [text]);
  return <SearchField aria-label="Search" placeholder="Search here..." value={text} onChangeText={setText} />;
}

const keyOf = (row: Row) => ('day' in row ? `heading-${row.day}` : row.transaction._id);
const kindOf = (row: Row) => ('day' in row ? 'day' : 'transaction');

function Transactions({ transactions, searchText, selection, toggle }: ReturnType<typeof useReview>) {
  const rows = useMemo(() => getIncomeBillTransactions(transactions, searchText), [transactions, searchText]);
  const renderRow = useCallback(
    (row: Row) =>
      'day' in row ? (
        <SelectRowHeader compact title={formatDateToMMMDYYYY(row.day) ?? ''} />
      ) : (
        <SelectRowItem
          _id={row.transaction._id}
          title={row.transaction.name}
          subTitle={inDollars(row.transaction.amount)}
          logo={getTransactionLogo(row.transaction, false)}
          selected={selection.has(row.transaction._id)}
          lastItem={row.isLast}
          onChangeSelectionState={toggle}
        />
      ),
    [selection, toggle],
  );
  return (
    <RowList
      data={rows}
      resetKey={searchText}
      keyOf={keyOf}
      kindOf={kindOf}
      usualHeight={ROW_HEIGHT}
      renderRow={renderRow}
      rowsStyle={{ paddingHorizontal: 16, paddingBottom: 150 }}
      empty={<NoRecords height={300} />}
    />
  );
}

/** The user marks which of the detected transactions are income, bills, subscriptions and other expenses. */
export default function ReviewStatement() {
  const { nav } = useServices();
  const { step: firstStep = 0 } = useParams<'ReviewStatement'>();
  useGetStatus();
  const review = useReview(firstStep >= 1 && firstStep <= LAST_STEP ? firstStep : 0);
  const { step, isLoading, hasFailed, reload, isSaving, canContinue, saveAndContinue, goBack } = review;
  useBackKey(() => {
    goBack();
    return true;
  });

  function addBank() {
    clicked(step.events.addBank);
    nav.push('PostAuth', { screen: 'LinkBankAccount', params: { flow: stores.global.flow } });
  }

  return (
    <LayoutWrapper title={step.pageTitle} withSafeView withKeyboardAvoidingView onBackPress={goBack}>
      <PageHeading compact title={step.pageTitle} subTitle={step.subTitle} />
      {isLoading && (
        <Container>
          {[1, 2, 3, 4, 5, 6].map((row) => (
            <SettingItemDimmer key={row} />
          ))}
        </Container>
      )}
      {hasFailed && <LoadFailed message="Your transactions didn’t load." onRetry={reload} />}
      {!isLoading && !hasFailed && (
        <Stack key={step.id} fill>
          <Container>
            <Search onSearch={review.setSearchText} />
          </Container>
          <Transactions {...review} />
          <StickyFooter noBorder>
            <Stack row gap="s3">
              <CustomButton outline label="Add bank" px="s3" style={{ flex: 1 }} onPress={addBank} />
              <CustomButton
                label="Continue"
                px="s3"
                style={{ flex: 1 }}
                loading={isSaving}
                disabled={!canContinue}
                onPress={saveAndContinue}
              />
            </Stack>
          </StickyFooter>
          <TouchPause />
        </Stack>
      )}
    </LayoutWrapper>
  );
}
