import { dollars, type Entry } from '../../money/ledger';
import type { Open } from '../../money/open';
import { groupOf, iconOf, keyOf, spendGroups } from '../wallet/categories';
import { categoryOf, transactionRecord } from '../wallet/transactions';
import { inMonth, projectedCents, type Share, spendShares, sumOf } from './figures';

/** A transaction for the budget's lists. `name` is the group that it is listed under. */
export function recordOf(state: Open, entry: Entry, name = groupOf(categoryOf(state, entry)).name) {
  const isIn = state.wallet.accounts.some(({ id }) => id === entry.to);
  return {
    ...transactionRecord(state, entry, isIn ? entry.to : entry.from),
    primaryCategoryName: name,
    primaryCategoryLogoId: iconOf(name),
  };
}

export const newestFirst = (entries: readonly Entry[]) => entries.toSorted((a, b) => b.at - a.at);

export const recordsOf = (state: Open, { name, entries }: Share) =>
  newestFirst(entries).map((entry) => recordOf(state, entry, name));

/** What was spent in each category in a month, next to the limit. */
export const spendCategoriesOf = (state: Open, month: string) =>
  spendShares(state).map((share) => {
    const now = { ...share, entries: inMonth(share.entries, month) };
    const projected = dollars(projectedCents(state, share));
    const { color, categories } = spendGroups.find(({ key }) => key === share.key)!;
    return {
      primaryCategoryKey: share.key,
      primaryCategoryName: share.name,
      primaryColor: color,
      primaryCategoryLogoId: iconOf(share.name),
      amountDebited: -sumOf(now.entries) || 0,
      projected,
      isBudgetedOrProjected: projected > 0 || now.entries.length > 0,
      secondaryCategories: categories.map((name) => ({
        secondaryCategoryKey: keyOf(name),
        secondaryCategoryName: name,
        secondaryCategoryLogoId: iconOf(name),
        amountDebited: -sumOf(now.entries.filter((entry) => categoryOf(state, entry) === name)) || 0,
      })),
      transactions: recordsOf(state, now),
    };
  });
