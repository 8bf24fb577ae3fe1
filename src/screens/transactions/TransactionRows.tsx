/*
 * Shows where the money of an opened transaction moved and how it is categorized. The account row
 * comes first, with the amount breakdown inside. Wallet transactions get a second accordion with
 * the advance and the progress steps, and the category closes the list. Values come from the
 * loaded transaction, and the list item that opened it fills some gaps in the category.
 */
import { RichAccordion } from '../../components/accordion/RichAccordion';
import { FeatureListItem } from '../../components/list/FeatureListItem';
import { Stack } from '../../components/ui/Stack';
import { Text } from '../../components/ui/Text';
import type { TransactionDetail } from '../../operations/paymentResponses';
import { clicked } from '../../telemetry/events';
import { roundOff } from '../../utils/money';
import { AmountBreakdownComponent, AmountRow } from './AmountBreakdown';
import { ProgressComponent } from './Progress';
import { isInWallet } from './payment';
import type { OpenedItem } from './useTransaction';

/**
 * Spread into both accordions, so they show the same bank icon and account name. Empty values
 * count as missing here.
 */
const accountRow = ({ accountInfo }: TransactionDetail) => ({
  iconUri: accountInfo?.bankLogoId ? `icons/banks/${accountInfo.bankLogoId}` : 'icons/uncategorized',
  title: accountInfo?.accountName || 'NA',
  maxContentWidth: '100%' as const,
});

/**
 * At most one flag is true for a step. A state other than these four leaves all of them false.
 */
const stepsOf = ({ progress = [] }: TransactionDetail) =>
  progress.map(({ log, state, date }) => ({
    title: log,
    date,
    isCompleted: state === 'success',
    isCurrentState: state === 'current',
    isFailed: state === 'failed',
    isUnderReview: state === 'inprogress',
  }));

/**
 * Adds both kinds of advance into one row: with `brellaAmount` 20 and `cashboostAmount` 5,
 * `roundOff` gets 25. Without an advance nothing is shown, not even the wallet amount.
 */
function WalletParts({ amountBreakdown }: TransactionDetail) {
  const { walletAmount = 0, brellaAmount = 0, cashboostAmount = 0 } = amountBreakdown ?? {};
  const advance = roundOff(brellaAmount + cashboostAmount);
  if (!amountBreakdown || advance <= 0) return null;
  return (
    <Stack mb="s2">
      <Text preset="small" color="secondary" role="heading" my="s2">
        Amount breakdown
      </Text>
      <AmountRow title="Kivo Balance" amount={walletAmount} />
      <AmountRow title="Brella Used" amount={advance} />
    </Stack>
  );
}

export function TransactionRows({ transaction, item }: { transaction: TransactionDetail; item: OpenedItem }) {
  const { accountInfo, progress = [], transactionCategory, sourceCategories } = transaction;
  const row = accountRow(transaction);
  const subtitle = accountInfo?.description || 'NA';
  const hasSteps = progress.length > 0;
  // Logo ids win over category names, and the loaded transaction wins over the list item. An id
  // may end in ".png" or not: the ending is removed and added again below, so "food" and
  // "food.png" lead to the same icon. The title ignores the logo ids.
  const category =
    transaction.categoryLogoId ||
    item.categoryLogoId ||
    transactionCategory ||
    sourceCategories?.[0] ||
    'uncategorized';
  return (
    <>
      <RichAccordion {...row} subTitle={subtitle} disableAccordianView={!hasSteps}>
        <AmountBreakdownComponent amountBreakdown={transaction.amountBreakdown} />
      </RichAccordion>
      {/* For other accounts the row above shows everything. */}
      {isInWallet(transaction) && (
        <RichAccordion
          {...row}
          subTitle={subtitle}
          disableAccordianView={!hasSteps}
          onPress={() => clicked('(KA) Send & Receive Clicked on Drop-down on Transaction details screen')}
        >
          <WalletParts {...transaction} />
          <ProgressComponent data={stepsOf(transaction)} />
        </RichAccordion>
      )}
      <FeatureListItem
        iconUri={`icons/${category.replace('.png', '')}.png`}
        iconSize={48}
        title={transactionCategory || sourceCategories?.[0] || item.sourceCategories?.[0] || 'Uncategorized'}
        subtitle="Category"
        lastItem
      />
    </>
  );
}
