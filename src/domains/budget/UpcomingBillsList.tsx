import { memo, useState } from 'react';
import { Container } from '../../components/layout/Container';
import { FeatureListItem } from '../../components/list/FeatureListItem';
import { SelectRowHeader } from '../../components/list/SelectRowHeader';
import { LoadFailed } from '../../components/status/LoadFailed';
import { NoRecords } from '../../components/status/NoRecords';
import { Stack } from '../../components/ui/Stack';
import { Text } from '../../components/ui/Text';
import { useGraphQL } from '../../hooks/useGraphQL';
import { getPfmHomeQuery } from '../../operations/budget';
import type { UpcomingSpend } from '../../operations/budgetResponses';
import { screenHeight } from '../../platform/screen';
import { formatDateToMMMDYYYY, formatDateToYYYYMMDD, groupByDate } from '../../utils/dates';
import { getPfmBillsLogo } from '../../utils/logos';
import { inDollars } from '../../utils/money';
import { getSearchResult } from '../../utils/search';
import { type SelectedAccounts, TransactionSearchAndFilters } from '../wallet/TransactionSearchAndFilters';
import { TransactionsDimmer } from '../wallet/TransactionsDimmer';

interface Filter {
  selectedAccounts: SelectedAccounts;
  onlyKivo: boolean;
  searchText: string;
}

/** Search results are sorted by how well they match, not by date. */
export function billsFor(spends: readonly UpcomingSpend[], filter: Filter): UpcomingSpend[] {
  const { selectedAccounts, onlyKivo, searchText } = filter;
  const hasFilter = onlyKivo || Object.keys(selectedAccounts).length > 0;
  const shown = spends.filter(
    ({ sourceAccountId = '', source }) =>
      !hasFilter || selectedAccounts[sourceAccountId] || (onlyKivo && source === 'Kivo'),
  );
  return searchText ? getSearchResult(shown, searchText, ['name', 'merchantName']) : shown;
}

const Bill = ({ bill, isLast }: { bill: UpcomingSpend; isLast: boolean }) => (
  <FeatureListItem
    iconUri={getPfmBillsLogo(bill)}
    iconSize={48}
    title={bill.merchantName || bill.name}
    subtitle={bill.primaryCategoryName}
    lastItem={isLast}
    isChildrenWhole
  >
    <Text preset="h4 medium">{bill.amount === undefined ? '--' : inDollars(Math.abs(bill.amount))}</Text>
  </FeatureListItem>
);

interface UpcomingBillsListProps {
  /** Bills that the caller has already loaded. Without them the list loads its own. */
  data?: readonly UpcomingSpend[];
}

export const UpcomingBillsList = memo(function UpcomingBillsList({ data }: UpcomingBillsListProps) {
  return data ? <Bills spends={data} /> : <LoadedBills />;
});

function LoadedBills() {
  const input = { refDate: formatDateToYYYYMMDD(new Date()) };
  const { data, hasFailed, reload } = useGraphQL(getPfmHomeQuery, { variables: { input } });
  return (
    <Bills
      spends={data && (data.getPfmHome?.upcomingSpends?.spends ?? [])}
      instead={
        hasFailed ? (
          <Stack height={screenHeight - 300}>
            <LoadFailed message="Your bills didn’t load." onRetry={reload} />
          </Stack>
        ) : (
          <TransactionsDimmer />
        )
      }
    />
  );
}

function Bills({ spends, instead }: { spends?: readonly UpcomingSpend[]; instead?: React.ReactNode }) {
  const [selectedAccounts, setSelectedAccounts] = useState<SelectedAccounts>({});
  const [onlyKivo, setOnlyKivo] = useState(false);
  const [searchText, setSearchText] = useState('');
  const filter = { selectedAccounts, onlyKivo, searchText };
  const days = groupByDate(spends && billsFor(spends, filter), 'date');
  return (
    <>
      <TransactionSearchAndFilters {...filter} {...{ setSelectedAccounts, setOnlyKivo, setSearchText }} />
      <Container>
        {!spends
          ? instead
          : !days.length && (
              <NoRecords height={screenHeight - 300} message="You don’t have any upcoming bill." />
            )}
        {days.map(({ date, records }) => (
          <Stack key={date} mt="s4">
            <SelectRowHeader compact title={formatDateToMMMDYYYY(date) ?? ''} />
            {records.map((bill, index) => (
              <Bill key={index} bill={bill} isLast={index === records.length - 1} />
            ))}
          </Stack>
        ))}
      </Container>
    </>
  );
}
