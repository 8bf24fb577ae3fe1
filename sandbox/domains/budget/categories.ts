interface Group {
  key: string;
  name: string;
  color: string;
  /** The transaction categories that belong to this group. */
  categories: string[];
  /** How the group counts in a budget. The default is spending; `nothing` is for transfers between accounts. */
  counts?: 'income' | 'nothing';
}

const groups: Group[] = [
  {
    key: 'food_and_drinks',
    name: 'Food & drinks',
    color: '#F59E0B',
    categories: ['Groceries', 'Restaurants'],
  },
  { key: 'housing', name: 'Housing', color: '#324EFF', categories: ['Rent'] },
  {
    key: 'bills_and_utilities',
    name: 'Bills & utilities',
    color: '#765AE2',
    categories: ['Utilities', 'Phone'],
  },
  { key: 'transportation', name: 'Transportation', color: '#2E8BFF', categories: ['Transportation'] },
  { key: 'entertainment', name: 'Entertainment', color: '#EC4899', categories: ['Entertainment'] },
  { key: 'shopping', name: 'Shopping', color: '#00AFBA', categories: ['Shopping'] },
  { key: 'health', name: 'Health', color: '#FF5E5E', categories: ['Health'] },
  { key: 'education', name: 'Education', color: '#5DD39E', categories: ['Education'] },
  { key: 'travel', name: 'Travel', color: '#CE7EB3', categories: ['Travel'] },
  { key: 'personal_care', name: 'Personal care', color: '#0891B2', categories: ['Personal care'] },
  { key: 'bank_fees', name: 'Bank fees', color: '#8F8F8F', categories: ['Bank fees'] },
  {
    key: 'savings_and_investments',
    name: 'Savings & investments',
    color: '#11AA63',
    categories: ['Savings'],
  },
  { key: 'income', name: 'Income', color: '#05944F', counts: 'income', categories: ['Income', 'Deposit'] },
  {
    key: 'transfers',
    name: 'Transfers',
    color: '#B7B7B7',
    categories: ['Transfer', 'Loan'],
    counts: 'nothing',
  },
];

export const spendGroups = groups.filter(({ counts }) => !counts);
export const incomeCategories = groups.find(({ counts }) => counts === 'income')!.categories;
/** One for each of `incomeCategories`, in the same order. */
export const incomeColors = ['#05944F', '#5DD39E'];

export const keyOf = (name: string): string => name.toLowerCase().replace(/\W+/g, '_');
export const groupOf = (category: string): Group =>
  groups.find(({ categories }) => categories.includes(category)) ?? groups.at(-1)!;

/** The categories that users can choose for a transaction. */
export const choices = groups
  .flatMap(({ categories }) => categories)
  .map((name) => ({ _id: `category-${keyOf(name)}`, name }));
