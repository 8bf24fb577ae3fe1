/*
 * Draws one transaction as a row of fixed height, with its logo, title, category and amount. A
 * status label joins the amount if the row isn't plain and its status is something other than
 * success. The row is memoized, so callers have to pass the same `item` and `onPress` again to
 * spare it a render.
 */
import { memo } from 'react';
import { StyleSheet, View, type ViewStyle } from 'react-native';
import { RowIcon } from '../../components/image/RowIcon';
import { StatusLabel } from '../../components/status/StatusLabel';
import { Press } from '../../components/ui/Press';
import { Text } from '../../components/ui/Text';
import { colorValue } from '../../constants/tokens';
import { getStatus } from '../../domains/wallet/StatusMessage';
import { getTransactionLogo, type LogoIds } from '../../utils/logos';
import { amountIfKnown } from '../../utils/money';
import { getLongTextEllipisize } from '../../utils/texts';
import type { TransactionListItem } from './pagedList';

/** Some banks put this before names. */
export const withoutBankPrefix = (name?: string | null): string => (name ?? '').replace('*//', '');

/**
 * An empty name gives way to the merchant name. The length is measured with the bank prefix still
 * in place. "Harbor Street Coffee Shop" has 25 characters, more than 20, so its limit is 22: 19
 * characters and three dots.
 */
export function titleOf({ name, merchantName }: Pick<TransactionListItem, 'name' | 'merchantName'>): string {
  const text = name || merchantName || '';
  return getLongTextEllipisize(withoutBankPrefix(text), text.length > 20 ? 22 : 26);
}

interface TransactionRowProps {
  item: TransactionListItem;
  isLast: boolean;
  onPress: (item: TransactionListItem) => void;
  /** Shows the whole name, but no status. */
  isPlain?: boolean;
}

/**
 * The row style fixes this height and the paged list takes it as its usual height, so the content
 * of a row has to fit into it.
 */
export const ROW_HEIGHT = 74;

/**
 * Looks like the rows of other lists, but renders half as many views, because users scroll through hundreds of these.
 */
export const TransactionRow = memo(function TransactionRow({
  item,
  isLast,
  onPress,
  isPlain = false,
}: TransactionRowProps) {
  // Empty in plain rows and when the item has no status. The amount then stands alone, as it does
  // for success in any letter case.
  const status = isPlain ? '' : String(item.txnStatusLog ?? '');
  const logo: LogoIds = item;
  const amount = (
    <Text preset="h4 medium" align="right">
      {amountIfKnown(item.amount)}
    </Text>
  );
  return (
    <Press bounce={false} onPress={() => onPress(item)} style={styles.row}>
      <RowIcon
        url={getTransactionLogo(logo, false)}
        fallbackImageUrl={getTransactionLogo(logo, false, true, isPlain)}
        size={48}
        isRound={!!(logo.logoPath || logo.profileLogoData?.medium || logo.letterLogoId)}
      />
      <View style={isLast ? styles.words : styles.lined}>
        <View style={styles.names}>
          <Text preset="h4 medium" numberOfLines={1}>
            {isPlain ? withoutBankPrefix(item.name || item.merchantName) : titleOf(item)}
          </Text>
          <Text preset="small" color="secondary" numberOfLines={1} mt={2}>
            {item.transactionCategory || 'Uncategorized'}
          </Text>
        </View>
        {status && status.toLowerCase() !== 'success' ? (
          <View style={styles.end}>
            {amount}
            <StatusLabel text textFontSize={14} status={getStatus(status)} label={status} />
          </View>
        ) : (
          amount
        )}
      </View>
    </Press>
  );
});

/**
 * `lined` spreads this object, so the last row of a day differs from the others only by the
 * missing line.
 */
const words: ViewStyle = {
  flex: 1,
  flexDirection: 'row',
  alignItems: 'center',
  gap: 16,
  marginLeft: 16,
  paddingVertical: 16,
};
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', height: ROW_HEIGHT },
  words,
  lined: { ...words, borderBottomWidth: 1, borderBottomColor: colorValue('grey60') },
  names: { flex: 1 },
  end: { alignItems: 'flex-end' },
});
