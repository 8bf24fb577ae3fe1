import { useEffect, useState } from 'react';
import { ScrollView } from 'react-native';
import { Icon } from '../../components/icons/Icon';
import { Container } from '../../components/layout/Container';
import { LayoutWrapper } from '../../components/layout/LayoutWrapper';
import { SearchField } from '../../components/ui/SearchField';
import { Text } from '../../components/ui/Text';
import { BudgetTransactionRow } from '../../domains/budget/CategoryTransactions';
import { useParams } from '../../hooks/useParams';
import type { BudgetTransaction } from '../../operations/budgetResponses';
import { services } from '../../services/services';
import { report } from '../../telemetry/events';
import { getSearchResult } from '../../utils/search';

declare module '../../constants/routes' {
  interface ScreenParams {
    TransactionAction: { transactions: SearchableTransaction[] };
  }
}

type SearchableTransaction = BudgetTransaction & {
  accountName?: string;
  primaryCategoryKey?: string;
  secondaryCategoryKey?: string;
};

const none: SearchableTransaction[] = [];

function open(transaction: BudgetTransaction) {
  const action = '(KA) Selected Transactions Food & Drink Categories Budget';
  report('searched', action);
  services.nav.push('TransactionDetails', { params: transaction });
}

export default function TransactionAction() {
  const { transactions = none } = useParams<'TransactionAction'>();
  const [search, setSearch] = useState('');
  useEffect(() => {
    setSearch('');
    const action = '(KA) Searched Search Tab Food & Drink Categories Budget';
    report('searched', action);
  }, [transactions]);

  const found = search.trim()
    ? getSearchResult(transactions, search, [
        'accountName',
        'name',
        'primaryCategoryKey',
        'secondaryCategoryKey',
      ])
    : transactions;

  return (
    <LayoutWrapper modal title="Transactions" withSafeView>
      <Container>
        <Text preset="h3" role="heading" mb="s4">
          Transactions
        </Text>
        <SearchField
          placeholder="Search here..."
          maxLength={30}
          value={search}
          onChangeText={setSearch}
          right={<Icon name="filter" size={20} color="secondary" />}
        />
      </Container>
      <ScrollView tabIndex={0} keyboardShouldPersistTaps="handled" keyboardDismissMode="on-drag">
        <Container>
          {found.map((transaction, index) => (
            <BudgetTransactionRow
              key={`${transaction.sourceTransactionId}-${transaction.name}`}
              transaction={transaction}
              subtitle={(transaction.amount ?? 0) > 0 ? 'Transfers' : 'Subscriptions'}
              isLast={index === found.length - 1}
              onPress={open}
            />
          ))}
        </Container>
      </ScrollView>
    </LayoutWrapper>
  );
}
