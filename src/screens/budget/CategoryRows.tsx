import { memo } from 'react';
import { FeatureListItem } from '../../components/list/FeatureListItem';
import { Stack } from '../../components/ui/Stack';
import { Text } from '../../components/ui/Text';
import type { Color } from '../../constants/tokens';
import type { BudgetCategory, InflowCategory } from '../../operations/budgetAnswers';
import { screenWidth } from '../../platform/screen';
import { services } from '../../services/services';
import { clicked } from '../../telemetry/events';
import { currencyFormatted } from '../../utils/money';
import { isOverLimit, usedShare } from './shares';

/** On a narrow screen the limit stands under the amount: both are read whole. */
const beforeLimit = screenWidth < 360 ? '/\n' : '/';

interface CategoryRowProps {
  name: string;
  logoId?: string;
  color?: string;
  amount?: number;
  projected?: number;
  status: string;
  isLast: boolean;
  onPress: () => void;
}

function CategoryRow({ name, logoId, color, amount, projected, status, isLast, onPress }: CategoryRowProps) {
  const isOver = isOverLimit(amount, projected);
  return (
    <FeatureListItem
      iconUri={`App%20Icons/Category%20Icons/Primary/${logoId}`}
      iconSize={48}
      backgroundColor="red60"
      title={name}
      allowTitleWrap
      progress={usedShare(amount, projected)}
      tintColor={isOver ? '#F13E43' : (color as Color)}
      showWarningInProgress={isOver}
      lastItem={isLast}
      isChildrenWhole
      onPress={onPress}
    >
      <Stack align="end">
        <Text preset="small" align="right">
          <Text preset="small semiBold">{currencyFormatted(amount, false, false, true)}</Text>
          <Text color="grey20">
            {beforeLimit}
            {currencyFormatted(projected, false, false, false, 0)}
          </Text>
        </Text>
        <Text preset="small" color="secondary" align="right">
          {status}
        </Text>
      </Stack>
    </FeatureListItem>
  );
}

const open = (data: object) => services.nav.push('PostAuth', { screen: 'CategoryDetails', params: { data } });

/** What the money went to. */
export const SpendsCategories = memo(function SpendsCategories({
  categories = [],
}: {
  categories?: readonly (BudgetCategory | null)[];
}) {
  const shown = categories.filter((category) => !!category);
  return shown.map((category, place) => (
    <CategoryRow
      key={category.primaryCategoryKey}
      name={category.primaryCategoryName}
      logoId={category.primaryCategoryLogoId}
      color={category.primaryColor}
      amount={category.amountDebited}
      projected={category.projected}
      status={isOverLimit(category.amountDebited, category.projected) ? 'over limit' : 'used'}
      isLast={place === shown.length - 1}
      onPress={() => {
        clicked(`(KA) Clicked ${category.primaryCategoryName} Spends Categories`);
        open(category);
      }}
    />
  ));
});

/** Where it came from. */
export const InflowCategories = memo(function InflowCategories({
  categories = [],
}: {
  categories?: readonly (InflowCategory | null)[];
}) {
  const shown = categories.filter((category) => !!category);
  return shown.map((category, place) => (
    <CategoryRow
      key={category.customInflowCategory}
      name={category.customInflowCategory}
      logoId={category.customInflowLogoId}
      color={category.primaryColor}
      amount={category.amount}
      projected={category.projected}
      status="received"
      isLast={place === shown.length - 1}
      onPress={() => open({ ...category, moneyIn: true })}
    />
  ));
});
