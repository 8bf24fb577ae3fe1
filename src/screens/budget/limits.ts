import type { BudgetProjections, ProjectionCategory } from '../../operations/budgetAnswers';
import { fromCents, toCents } from '../../utils/money';

/** Which half of the budget. */
export type Side = 'incomeProjections' | 'spendProjections';

export interface Limit {
  key: string;
  name: string;
  logoId: string;
  /** Plain dollars: "12.5". */
  amount: string;
  /** As it is typed, empty for nothing: "12." is on its way to "12.50". */
  text: string;
  cents: number;
}

/** Income is sorted by its secondary category, spending by its primary one. */
const keyOf = (side: Side, category: ProjectionCategory): string =>
  (side === 'incomeProjections' ? category.secondaryCategoryKey : category.primaryCategoryKey) ?? '';

const plain = (value?: number | string) => fromCents(toCents(value));

export type Typed = Readonly<Record<string, string | undefined>>;

export const limitsOf = (record: BudgetProjections, side: Side, typed: Typed = {}): Limit[] =>
  (record[side]?.categories ?? []).map((category) => {
    const key = keyOf(side, category);
    const isIncome = side === 'incomeProjections';
    const saved = plain(category.projected);
    const text = typed[key] ?? (saved === '0' ? '' : saved);
    return {
      key,
      text,
      cents: toCents(text),
      amount: plain(category.amount),
      name: (isIncome ? category.secondaryCategoryName : category.primaryCategoryName) ?? '',
      logoId: (isIncome ? category.secondaryCategoryLogoId : category.primaryCategoryLogoId) ?? '',
    };
  });

export const totalOf = (limits: readonly Limit[]): number =>
  limits.reduce((sum, { cents }) => sum + cents, 0);

/** The whole record as it was read, with what was typed: the backend takes nothing less. */
export function withLimits(record: BudgetProjections, side: Side, typed: Typed): BudgetProjections {
  const part = record[side];
  if (!part?.categories?.length) return record;
  const limits = limitsOf(record, side, typed);
  const categories = part.categories.map((category, place) => ({
    ...category,
    projected: limits[place]!.cents / 100,
  }));
  return { ...record, [side]: { ...part, categories } };
}
