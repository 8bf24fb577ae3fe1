import { toDate } from '../../utils/dates';

const SHOWN = 10;
const MONTHS = 6;

/** A short list as it is; of a longer one this month and the five before it, turned round. */
export function filterRecentTransactions<T extends { date: string }>(list: readonly T[] = []): readonly T[] {
  if (list.length <= SHOWN) return list;
  const today = new Date();
  const from = new Date(today.getFullYear(), today.getMonth() - MONTHS + 1, 1);
  return list.filter(({ date }) => toDate(date) >= from).reverse();
}
