import { memo } from 'react';
import { CategoryRow } from '../../domains/budget/CategoryRow';
import { isOverLimit } from '../../domains/budget/shares';
import type { BudgetCategory, InflowCategory } from '../../operations/budgetResponses';
import { services } from '../../services/services';
import { clicked } from '../../telemetry/events';

const open = (data: object) => services.nav.push('PostAuth', { screen: 'CategoryDetails', params: { data } });

export const SpendsCategories = memo(function SpendsCategories({
  categories = [],
}: {
  categories?: readonly (BudgetCategory | null)[];
}) {
  const shown = categories.filter((category) => !!category);
  return shown.map((category, index) => (
    <CategoryRow
      key={category.primaryCategoryKey}
      name={category.primaryCategoryName}
      logoId={category.primaryCategoryLogoId}
      color={category.primaryColor}
      amount={category.amountDebited}
      projected={category.projected}
      status={isOverLimit(category.amountDebited, category.projected) ? 'over limit' : 'used'}
      isLast={index === shown.length - 1}
      onPress={() => {
        clicked(`(KA) Clicked ${category.primaryCategoryName} Spends Categories`);
        open(category);
      }}
    />
  ));
});

export const InflowCategories = memo(function InflowCategories({
  categories = [],
}: {
  categories?: readonly (InflowCategory | null)[];
}) {
  const shown = categories.filter((category) => !!category);
  return shown.map((category, index) => (
    <CategoryRow
      key={category.customInflowCategory}
      name={category.customInflowCategory}
      logoId={category.customInflowLogoId}
      color={category.primaryColor}
      amount={category.amount}
      projected={category.projected}
      status="received"
      isLast={index === shown.length - 1}
      onPress={() => open({ ...category, moneyIn: true })}
    />
  ));
});
