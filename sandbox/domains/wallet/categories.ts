import { type Hue, tones } from '../../pictures/paints';

interface Group {
  key: string;
  name: string;
  /** The colour of the group's icons, and of its part in charts. */
  hue: Hue;
  /** Charts use a lighter tone, so that two groups with the same hue can be told apart. */
  isLight?: boolean;
  /** The transaction categories that belong to this group. */
  categories: string[];
  /** How the group counts in a budget. The default is spending; `nothing` is for transfers between accounts. */
  counts?: 'income' | 'nothing';
}

const table: Group[] = [
  {
    key: 'food_and_drinks',
    name: 'Food & drinks',
    hue: 'orange',
    categories: ['Groceries', 'Restaurants'],
  },
  { key: 'housing', name: 'Housing', hue: 'blue', categories: ['Rent'] },
  {
    key: 'bills_and_utilities',
    name: 'Bills & utilities',
    hue: 'violet',
    categories: ['Utilities', 'Phone'],
  },
  { key: 'transportation', name: 'Transportation', hue: 'teal', categories: ['Transportation'] },
  { key: 'entertainment', name: 'Entertainment', hue: 'pink', categories: ['Entertainment'] },
  { key: 'shopping', name: 'Shopping', hue: 'yellow', categories: ['Shopping'] },
  { key: 'health', name: 'Health', hue: 'coral', categories: ['Health'] },
  { key: 'education', name: 'Education', hue: 'green', categories: ['Education'] },
  { key: 'travel', name: 'Travel', hue: 'blue', isLight: true, categories: ['Travel'] },
  { key: 'personal_care', name: 'Personal care', hue: 'pink', isLight: true, categories: ['Personal care'] },
  { key: 'bank_fees', name: 'Bank fees', hue: 'grey', categories: ['Bank fees'] },
  {
    key: 'savings_and_investments',
    name: 'Savings & investments',
    hue: 'green',
    isLight: true,
    categories: ['Savings'],
  },
  { key: 'income', name: 'Income', hue: 'green', counts: 'income', categories: ['Income', 'Deposit'] },
  {
    key: 'transfers',
    name: 'Transfers',
    hue: 'blue',
    categories: ['Transfer', 'Loan'],
    counts: 'nothing',
  },
];

const groups = table.map((group) => ({
  ...group,
  color: tones[group.hue][group.isLight ? 'fill' : 'strong'],
}));

export const spendGroups = groups.filter(({ counts }) => !counts);
export const incomeCategories = groups.find(({ counts }) => counts === 'income')!.categories;
/** One for each of `incomeCategories`, in the same order. */
export const incomeColors = [tones.green.strong, tones.green.fill];

export const keyOf = (name: string): string => name.toLowerCase().replace(/\W+/g, '_');
/** The id of the picture of a shop or a category. */
export const fileOf = (name: string): string => keyOf(name).replaceAll('_', '-');
export const groupOf = (category: string) =>
  groups.find(({ categories }) => categories.includes(category)) ?? groups.at(-1)!;

/**
 * The id of the icon of a category or a group. The picture server draws it in the colour that the id begins with, so
 * that it matches the charts.
 */
export function iconOf(name: string): string {
  const group = groups.find((one) => one.name === name) ?? groupOf(name);
  return `${group.hue}-${fileOf(name)}`;
}

/** The categories that users can choose for a transaction. */
export const choices = groups
  .flatMap(({ categories }) => categories)
  .map((name) => ({ _id: `category-${keyOf(name)}`, name }));
