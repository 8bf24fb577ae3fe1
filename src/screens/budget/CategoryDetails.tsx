import { LayoutWrapper } from '../../components/layout/LayoutWrapper';
import { CategoryBudget } from '../../domains/budget/CategoryBudget';
import { CategoryTransactions } from '../../domains/budget/CategoryTransactions';
import { useReported } from '../../hooks/useOpened';
import { useParams } from '../../hooks/useParams';
import type { BudgetCategory, InflowCategory } from '../../operations/budgetResponses';

interface CategoryDetailsParams {
  /** A category of spending, or of income if `moneyIn` is set. */
  data: Partial<BudgetCategory> & Partial<InflowCategory> & { moneyIn?: boolean };
}

declare module '../../constants/routes' {
  interface ScreenParams {
    CategoryDetails: CategoryDetailsParams;
  }
}

export default function CategoryDetails() {
  const { data = {} } = useParams<'CategoryDetails'>();
  const { primaryCategoryKey, customInflowCategory, transactions } = data;
  const name = data.primaryCategoryName || customInflowCategory || '';
  useReported('opened', `(KA) Opened ${name}`);
  return (
    <LayoutWrapper title={name || 'Category'} showTitle withSafeView withScroll>
      <CategoryBudget
        amount={Math.abs(data.amountDebited || data.amount || 0)}
        projected={data.projected}
        primaryColor={data.primaryColor}
        isBudgetedOrProjected={data.isBudgetedOrProjected}
        secondaryCategories={data.secondaryCategories}
        primaryCategoryKey={primaryCategoryKey || customInflowCategory}
        isMoneyIn={data.moneyIn}
      />
      <CategoryTransactions transactionData={transactions} />
    </LayoutWrapper>
  );
}
