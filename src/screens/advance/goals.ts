import type { CheatSheetSection, Goal, LendingMetrics } from '../../operations/advanceResponses';

const goalGroups = new Map<string, keyof LendingMetrics>([
  ['reduceExpense', 'reduceExpense'],
  ['reduceBills', 'reduceBills'],
  ['avoidMultipleLoans', 'avoidMultipleLoans'],
  ['accountHistory', 'monthlyAccountHistoryFlag'],
  ['monthlyOverdraftFees', 'monthlyOverdraftFees'],
  ['monthlyInsufficientFundsFees', 'monthlyInsufficientFundsFees'],
]);

const alwaysShown = ['linkAccountsWithIncome', 'linkAccountsWithBills'];

function goalOf(metrics: LendingMetrics, id: string): Goal | undefined {
  const group = goalGroups.get(id);
  return group ? (metrics[group] as Goal | undefined) : metrics.monthlyIncome?.[id];
}

export const getShowScreen = (metrics: LendingMetrics, id: string): boolean =>
  alwaysShown.includes(id) || !!goalOf(metrics, id)?.showScreen;

export const getDoneStatus = (metrics: LendingMetrics, id: string): boolean => !!goalOf(metrics, id)?.done;

/** Both lists keep the order of the backend. */
export function splitSections(metrics: LendingMetrics) {
  const shown = (metrics.cheatSheetSections ?? []).filter(({ id }) => getShowScreen(metrics, id));
  return {
    todo: shown.filter(({ id }) => !getDoneStatus(metrics, id)),
    done: shown.filter(({ id }) => getDoneStatus(metrics, id)),
  };
}

/** The text of a card. The user's percentage replaces the example in the backend's text. */
export function bodyOf(section: CheatSheetSection, metrics: LendingMetrics, isDone: boolean): string {
  const body = (isDone && section.bodyPartDone) || section.bodyPart1 || '';
  const gap = section.id === 'incomeGaps' && metrics.monthlyIncome?.incomeGaps?.data?.perDiff;
  return gap ? body.replace('20%', `${gap}%`) : body;
}

/** Combines three lists of monthly fees by index. The months are those of the first list that isn't empty. */
export function monthlyFees(fees: LendingMetrics['bankFees'] = {}) {
  const lists = [fees.monthlyInsufficientFundsFees, fees.monthlyOverdraftFees, fees.monthlyOtherBankFees].map(
    (list) => list?.data?.monthlyData ?? [],
  );
  const [missed, overdraft, other] = lists;
  return (lists.find((list) => list.length) ?? []).map(({ monthYear }, index) => ({
    date: monthYear,
    value1: missed?.[index]?.amount,
    value2: overdraft?.[index]?.amount,
    value3: other?.[index]?.amount,
  }));
}
