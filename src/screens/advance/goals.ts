import type { CheatSheetSection, Goal, LendingMetrics } from '../../operations/moneyAnswers';

const ownGroups = new Map<string, keyof LendingMetrics>([
  ['reduceExpense', 'reduceExpense'],
  ['reduceBills', 'reduceBills'],
  ['avoidMultipleLoans', 'avoidMultipleLoans'],
  ['accountHistory', 'monthlyAccountHistoryFlag'],
  ['monthlyOverdraftFees', 'monthlyOverdraftFees'],
  ['monthlyInsufficientFundsFees', 'monthlyInsufficientFundsFees'],
]);

const alwaysShown = ['linkAccountsWithIncome', 'linkAccountsWithBills'];

function goalOf(metrics: LendingMetrics, id: string): Goal | undefined {
  const group = ownGroups.get(id);
  return group ? (metrics[group] as Goal | undefined) : metrics.monthlyIncome?.[id];
}

export const getShowScreen = (metrics: LendingMetrics, id: string): boolean =>
  alwaysShown.includes(id) || !!goalOf(metrics, id)?.showScreen;

export const getDoneStatus = (metrics: LendingMetrics, id: string): boolean => !!goalOf(metrics, id)?.done;

/** What is still to do, and what is done, each in the backend's order. */
export function splitSections(metrics: LendingMetrics) {
  const shown = (metrics.cheatSheetSections ?? []).filter(({ id }) => getShowScreen(metrics, id));
  return {
    todo: shown.filter(({ id }) => !getDoneStatus(metrics, id)),
    done: shown.filter(({ id }) => getDoneStatus(metrics, id)),
  };
}

/** The text of a card, with the person's own percentage in place of the backend's example. */
export function bodyOf(section: CheatSheetSection, metrics: LendingMetrics, isDone: boolean): string {
  const body = (isDone && section.bodyPartDone) || section.bodyPart1 || '';
  const gap = section.id === 'incomeGaps' && metrics.monthlyIncome?.incomeGaps?.data?.perDiff;
  return gap ? body.replace('20%', `${gap}%`) : body;
}

/** Three lists of months side by side. The first that isn't empty names the months, the others follow by place. */
export function monthlyFees(fees: LendingMetrics['bankFees'] = {}) {
  const lists = [fees.monthlyInsufficientFundsFees, fees.monthlyOverdraftFees, fees.monthlyOtherBankFees].map(
    (list) => list?.data?.monthlyData ?? [],
  );
  const [missed, overdraft, other] = lists;
  return (lists.find((list) => list.length) ?? []).map(({ monthYear }, place) => ({
    date: monthYear,
    value1: missed?.[place]?.amount,
    value2: overdraft?.[place]?.amount,
    value3: other?.[place]?.amount,
  }));
}
