/*
 * Draws the two kinds of rows on the tabs of a secondary card, both on top of FeatureListItem.
 * CardRow shows advice or an effect and can open a link, while MovementRow shows a transaction
 * with its logo, amount and date. The callers say which row is the last.
 */
import { FeatureListItem } from '../../../components/list/FeatureListItem';
import { Stack } from '../../../components/ui/Stack';
import { Text } from '../../../components/ui/Text';
import type { BudgetTransaction } from '../../../operations/budgetResponses';
import type { SecondaryCardRow } from '../../../operations/feedResponses';
import { openLink } from '../../../services/openLink';
import { calendarDay, formatDateToDDMMM, formatDateToDDMMMYYYY } from '../../../utils/dates';
import { getTransactionLogo } from '../../../utils/logos';
import { amountIfKnown } from '../../../utils/money';

export const foldIcons = {
  expandUri: 'icons/minusChevron.png',
  collapseUri: 'icons/plusChevron.png',
} as const;

/**
 * A missing action or an empty address does nothing, so callers needn't check first.
 */
export function secondaryImpactOrRecommendationActionHandler(cta: SecondaryCardRow['cta']): void {
  if (cta?.url) openLink(cta.url);
}

interface CardRowProps {
  row: SecondaryCardRow;
  /** Used if the row has no icon. */
  defaultLogo?: string;
  /** For analytics only: the row opens its link by itself. */
  onPress?: (title: string) => void;
  lastItem?: boolean;
}

/**
 * The row can be pressed only if its action has a type. An action with a type but no address still
 * reports the press and opens nothing.
 */
export function CardRow({ row, defaultLogo, onPress, lastItem }: CardRowProps) {
  // The default logo replaces only an undefined logoId. Null or an empty string stays as it is and
  // gives no icon address.
  const { title = '', description, logoId = defaultLogo, cta } = row;
  // The press is reported before the link opens, so the event is sent while this screen is still
  // in front.
  function press() {
    onPress?.(title);
    secondaryImpactOrRecommendationActionHandler(cta);
  }
  return (
    <FeatureListItem
      hideIcon
      iconUri={logoId && `icons/${logoId}`}
      title={title}
      allowTitleWrap
      subtitle={description}
      maxSubTitleLines={10}
      maxContentWidth="100%"
      onPress={cta?.type ? press : undefined}
      noRightPadding
      lastItem={lastItem}
    />
  );
}

interface MovementRowProps {
  transaction: BudgetTransaction;
  iconSize?: number;
  /** Shows "Mar 5, 2026" instead of "05 Mar 2026". */
  monthFirst?: boolean;
  lastItem?: boolean;
}

const titleOf = ({ name, merchantName }: BudgetTransaction) =>
  (name || merchantName || '').replace('*//', '');

export function MovementRow({ transaction, iconSize = 48, monthFirst, lastItem }: MovementRowProps) {
  const { amount, primaryCategoryName } = transaction;
  // The year is cut from the first four characters below, so this string has to begin with it:
  // "2026-03-05" gives "2026". Without a date, the amount stands alone.
  const date = calendarDay(transaction.date);
  return (
    <FeatureListItem
      iconUri={getTransactionLogo(transaction, false)}
      fallbackIconUri={getTransactionLogo(transaction, false, true)}
      iconSize={iconSize}
      title={titleOf(transaction)}
      subtitle={primaryCategoryName || 'Uncategorized'}
      maxContentWidth="100%"
      isChildrenWhole
      lastItem={lastItem}
    >
      <Stack align="end">
        <Text preset="h4 medium">{amountIfKnown(amount)}</Text>
        {!!date && (
          <Text preset={monthFirst ? 'xsmall' : 'small'} color="secondary">
            {monthFirst ? formatDateToDDMMMYYYY(date) : `${formatDateToDDMMM(date)} ${date.slice(0, 4)}`}
          </Text>
        )}
      </Stack>
    </FeatureListItem>
  );
}
