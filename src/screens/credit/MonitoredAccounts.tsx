import { useMemo, useState } from 'react';
import { LayoutWrapper } from '../../components/layout/LayoutWrapper';
import { PageHeading } from '../../components/layout/PageHeading';
import { FeatureListItem } from '../../components/list/FeatureListItem';
import { RowList } from '../../components/list/RowList';
import { SwipeTabs } from '../../components/tabs/SwipeTabs';
import { Stack } from '../../components/ui/Stack';
import { Text } from '../../components/ui/Text';
import { useReported } from '../../hooks/useOpened';
import type { ReportedAccount } from '../../operations/creditResponses';
import { report } from '../../telemetry/events';
import { formatDateToDDMMM } from '../../utils/dates';
import { inDollars } from '../../utils/money';
import { wholeNumberOf } from './figures';
import { useCreditPart } from './useCreditPart';

const LOANS = 0;
const ROW_HEIGHT = 80;

interface AccountRow {
  account: ReportedAccount;
  index: number;
  icon: string;
  isLast: boolean;
}

const rowsOf = (accounts: readonly ReportedAccount[] = [], icon: string): AccountRow[] =>
  accounts.map((account, index) => ({ account, index, icon, isLast: index === accounts.length - 1 }));

const keyOf = ({ index }: AccountRow) => String(index);

const renderRow = ({ account, icon, isLast }: AccountRow) => {
  const reported = formatDateToDDMMM(account.reportedDate);
  return (
    <FeatureListItem
      isChildrenWhole
      iconUri={icon}
      iconSize={48}
      title={account.name}
      allowTitleWrap
      subtitle={reported ? `Last reported ${reported}` : undefined}
      lastItem={isLast}
    >
      <Stack align="end">
        <Text preset="h4">{inDollars(wholeNumberOf(account.amount))}</Text>
        <Text preset="small" color="secondary">
          Balance
        </Text>
      </Stack>
    </FeatureListItem>
  );
};

interface AccountsProps {
  accounts?: readonly ReportedAccount[];
  icon: string;
}

const Accounts = ({ accounts, icon }: AccountsProps) => (
  <RowList
    // Without `useMemo`, each change of the tab would render all rows again.
    data={useMemo(() => rowsOf(accounts, icon), [accounts, icon])}
    keyOf={keyOf}
    usualHeight={ROW_HEIGHT}
    renderRow={renderRow}
    isReadOnly
    rowsStyle={{ paddingHorizontal: 16 }}
    empty={<Stack />}
  />
);

export function MonitoredAccounts() {
  useReported('opened', '(KA) Opened Accounts');
  useReported('opened', '(KA) Opened Bank Accounts');
  const { part, fallback } = useCreditPart('accounts');
  const [tab, setTab] = useState(LOANS);
  function change(next: number) {
    if (next !== LOANS) report('opened', '(KA) Opened Credit Cards');
    setTab(next);
  }
  return (
    <LayoutWrapper title="Accounts" withSafeView>
      <PageHeading title="Accounts" />
      {fallback ?? (
        <SwipeTabs
          current={tab}
          onChange={change}
          tabs={[
            {
              label: 'Bank Accounts',
              page: <Accounts accounts={part?.loans} icon="icons/bank_fees" />,
            },
            {
              label: 'Credit Cards',
              page: <Accounts accounts={part?.creditCards} icon="icons/debit-card_j5c9fc" />,
            },
          ]}
        />
      )}
    </LayoutWrapper>
  );
}
