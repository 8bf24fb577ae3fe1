import { memo } from 'react';
import { Container } from '../../components/layout/Container';
import { FeatureListItem } from '../../components/list/FeatureListItem';
import { NoRecords } from '../../components/status/NoRecords';
import { Press } from '../../components/ui/Press';
import { Stack } from '../../components/ui/Stack';
import { Text } from '../../components/ui/Text';
import type { BudgetTransaction } from '../../operations/budgetResponses';
import { screenHeight } from '../../platform/screen';
import { services } from '../../services/services';
import { useServices } from '../../services/useServices';
import { clicked } from '../../telemetry/events';
import { calendarDay, formatDateToDDMMMYYYY } from '../../utils/dates';
import { getTransactionLogo } from '../../utils/logos';
import { amountIfKnown } from '../../utils/money';
import { getLongTextEllipisize } from '../../utils/texts';

interface TransactionRowProps {
  transaction: BudgetTransaction;
  subtitle: string;
  isLast?: boolean;
  onPress: (transaction: BudgetTransaction) => void;
}

// The whole row can be pressed, so the name and the amount get the space of the arrow.
const noArrow = <Stack />;

export const BudgetTransactionRow = memo(function BudgetTransactionRow({
  transaction,
  subtitle,
  isLast,
  onPress,
}: TransactionRowProps) {
  const { name = '', amount, date, primaryCategoryLogoId } = transaction;
  return (
    <FeatureListItem
      iconUri={getTransactionLogo(transaction, false)}
      fallbackIconUri={primaryCategoryLogoId ? `icons/${primaryCategoryLogoId}` : undefined}
      iconSize={48}
      title={getLongTextEllipisize(name, 26)}
      subtitle={subtitle}
      allowSubTitleWrap={false}
      actionIcon={noArrow}
      lastItem={isLast}
      isChildrenWhole
      onPress={() => onPress(transaction)}
    >
      <Stack align="end" style={{ minWidth: 82 }}>
        <Text preset="h4 medium">{amountIfKnown(amount)}</Text>
        <Text preset="small" color="secondary" align="right">
          {formatDateToDDMMMYYYY(calendarDay(date))}
        </Text>
      </Stack>
    </FeatureListItem>
  );
});

function open(transaction: BudgetTransaction) {
  clicked(`(KA) Clicked Transaction on ${transaction.primaryCategoryName}`);
  services.nav.push('TransactionDetails', { params: { ...transaction, isPFM: true } });
}

interface CategoryTransactionsProps {
  transactionData?: readonly BudgetTransaction[];
  /** Renders only the rows and the link below them. */
  noWrapper?: boolean;
}

export function CategoryTransactions({ transactionData = [], noWrapper = false }: CategoryTransactionsProps) {
  const { nav } = useServices();
  const rows = (
    <>
      {transactionData.map((transaction) => (
        <BudgetTransactionRow
          key={`${transaction.sourceTransactionId}-${transaction.amount}`}
          transaction={transaction}
          subtitle={
            transaction.primaryCategoryName || ((transaction.amount ?? 0) > 0 ? 'Transfers' : 'Subscriptions')
          }
          onPress={open}
        />
      ))}
      {transactionData.length > 0 && (
        <Press
          role="link"
          onPress={() => nav.push('PostAuth', { screen: 'Transactions' })}
          py="s4"
          style={{ alignSelf: 'flex-end' }}
        >
          <Text preset="body semiBold" underline>
            View all transactions
          </Text>
        </Press>
      )}
    </>
  );
  if (noWrapper) return rows;
  return (
    <Container>
      <Text preset="h3" role="heading">
        Transactions
      </Text>
      {rows}
      {!transactionData.length && <NoRecords height={Math.max(260, screenHeight - 440)} />}
    </Container>
  );
}
