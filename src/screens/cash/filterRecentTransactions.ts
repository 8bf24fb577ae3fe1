import { formatDateToYYYYMM } from '../../utils/dates';

const MAX_UNFILTERED = 10;
const MONTHS = 6;

/** Returns a short list unchanged. From a longer one it returns this month and the five before, in reverse order. */
export function filterRecentTransactions<T extends { date?: string }>(list: readonly T[] = []): readonly T[] {
  if (list.length <= MAX_UNFILTERED) return list;
  const today = new Date();
  const firstMonth =
    formatDateToYYYYMM(new Date(today.getFullYear(), today.getMonth() - MONTHS + 1, 1)) ?? '';
  return list.filter(({ date = '' }) => date >= firstMonth).reverse();
}
