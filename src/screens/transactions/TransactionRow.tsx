import { memo } from 'react';
import { RowIcon } from '../../components/image/RowIcon';
import { FeatureListItem } from '../../components/list/FeatureListItem';
import { StatusLabel } from '../../components/status/StatusLabel';
import { Stack } from '../../components/ui/Stack';
import { getStatus } from '../../domains/wallet/StatusMessage';
import { getTransactionLogo, type LogoIds } from '../../utils/logos';
import { currencyFormatted } from '../../utils/money';
import { getLongTextEllipisize } from '../../utils/texts';
import type { TransactionListItem } from './pages';

/** Banks put this before some names. */
export const withoutMark = (name?: string | null): string => (name ?? '').replace('*//', '');

export function titleOf({ name, merchantName }: Pick<TransactionListItem, 'name' | 'merchantName'>): string {
  const text = name || merchantName || '';
  return getLongTextEllipisize(withoutMark(text), text.length > 20 ? 22 : 26);
}

// The whole row opens: its room belongs to the name and the amount.
const noArrow = <Stack />;

interface TransactionRowProps {
  item: TransactionListItem;
  isLast: boolean;
  onPress: (item: TransactionListItem) => void;
  /** The whole name, and no status. */
  isPlain?: boolean;
}

export const TransactionRow = memo(function TransactionRow({
  item,
  isLast,
  onPress,
  isPlain = false,
}: TransactionRowProps) {
  const status = isPlain ? '' : String(item.txnStatusLog ?? '');
  const logo: LogoIds = item;
  return (
    <FeatureListItem
      customIcon={
        <RowIcon
          url={getTransactionLogo(logo, false)}
          fallbackImageUrl={getTransactionLogo(logo, false, true, isPlain)}
          size={48}
        />
      }
      title={isPlain ? withoutMark(item.name || item.merchantName) : titleOf(item)}
      subtitle={item.transactionCategory || 'Uncategorized'}
      allowSubTitleWrap={false}
      actionLabel={currencyFormatted(item.amount)}
      actionSuffixComponent={
        status && status.toLowerCase() !== 'success' ? (
          <StatusLabel text textFontSize={14} status={getStatus(status)} label={status} />
        ) : undefined
      }
      actionIcon={noArrow}
      lastItem={isLast}
      onPress={() => onPress(item)}
    />
  );
});
