import type { BudgetProjections, ProjectionCategory } from '../../operations/budgetResponses';
import { fromCents, toCents } from '../../utils/money';

export type Side = 'incomeProjections' | 'spendProjections';

export interface Limit {
  key: string;
  name: string;
  logoId: string;
  /** Received or spent so far, in dollars: "12.5". */
  amount: string;
  /** The limit in dollars, as the user types it: "12." can become "12.50". Empty without a limit. */
  text: string;
  cents: number;
}

/** Income has a limit for each secondary category, spending for each primary one. */
const keyOf = (side: Side, category: ProjectionCategory): string =>
  (side === 'incomeProjections' ? category.secondaryCategoryKey : category.primaryCategoryKey) ?? '';

const plainDollars = (value?: number | string) => fromCents(toCents(value));

export type Typed = Readonly<Record<string, string | undefined>>;

export const limitsOf = (record: BudgetProjections, side: Side, typed: Typed = {}): Limit[] =>
  (record[side]?.categories ?? []).map((category) => {
    const key = keyOf(side, category);
    const isIncome = side === 'incomeProjections';
    const saved = plainDollars(category.projected);
    const text = typed[key] ?? (saved === '0' ? '' : saved);
    return {
      key,
      text,
      cents: toCents(text),
      amount: plainDollars(category.amount),
      name: (isIncome ? category.secondaryCategoryName : category.primaryCategoryName) ?? '',
      logoId: (isIncome ? category.secondaryCategoryLogoId : category.primaryCategoryLogoId) ?? '',
    };
  });

export const totalOf = (limits: readonly Limit[]): number =>
  limits.reduce((sum, { cents }) => sum + cents, 0);

/** Returns the whole record with the typed limits, because the backend accepts only complete records. */
export function withLimits(record: BudgetProjections, side: Side, typed: Typed): BudgetProjections {
  const edited = record[side];
  if (!edited?.categories?.length) return record;
  const limits = limitsOf(record, side, typed);
  const categories = edited.categories.map((category, index) => ({
    ...category,
    projected: limits[index]!.cents / 100,
  }));
  return { ...record, [side]: { ...edited, categories } };
}
