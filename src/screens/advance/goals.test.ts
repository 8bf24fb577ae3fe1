import type { CheatSheetSection, LendingMetrics } from '../../operations/advanceResponses';
import { bodyOf, monthlyFees, splitSections } from './goals';

const section = (id: string, texts: Partial<CheatSheetSection> = {}) => ({ id, title: id, ...texts });

test('cards are divided by the status of their goals, and left out without one unless they are always shown', () => {
  const metrics: LendingMetrics = {
    cheatSheetSections: [
      ...['linkAccountsWithIncome', 'accountHistory', 'incomeLevel', 'reduceBills', 'bankFees'],
      ...['incomeGaps', 'monthlyOverdraftFees', 'somethingNew'],
    ].map((id) => section(id)),
    monthlyIncome: {
      incomeLevel: { showScreen: true, done: true },
      incomeGaps: { showScreen: false, done: true },
      somethingNew: { showScreen: true },
    },
    monthlyAccountHistoryFlag: { showScreen: true, done: true },
    reduceBills: { showScreen: true, done: false },
    bankFees: {},
  };
  const { todo, done } = splitSections(metrics);
  expect(todo.map(({ id }) => id)).toEqual(['linkAccountsWithIncome', 'reduceBills', 'somethingNew']);
  expect(done.map(({ id }) => id)).toEqual(['accountHistory', 'incomeLevel']);
  expect(splitSections({})).toEqual({ todo: [], done: [] });
});

test('only the first percentage of a text is replaced by the one of the user', () => {
  const gaps = section('incomeGaps', { bodyPart1: '20% short, not 20%', bodyPartDone: '' });
  const metrics = (perDiff: number) => ({ monthlyIncome: { incomeGaps: { data: { perDiff } } } });
  expect(bodyOf(gaps, metrics(35), true)).toBe('35% short, not 20%');
  expect(bodyOf(gaps, metrics(0), false)).toBe('20% short, not 20%');
  expect(bodyOf({ ...gaps, id: 'incomeLevel' }, metrics(35), false)).toBe('20% short, not 20%');
});

test('fees have the months of the first list that isn’t empty', () => {
  const list = (...amounts: number[]) => ({
    data: { monthlyData: amounts.map((amount, index) => ({ monthYear: `2024-0${index + 1}`, amount })) },
  });
  expect(
    monthlyFees({ monthlyInsufficientFundsFees: list(1, 2, 3), monthlyOverdraftFees: list(4, 5) }),
  ).toEqual([
    { date: '2024-01', value1: 1, value2: 4 },
    { date: '2024-02', value1: 2, value2: 5 },
    { date: '2024-03', value1: 3 },
  ]);
  expect(monthlyFees({ monthlyOtherBankFees: list(7) })).toEqual([{ date: '2024-01', value3: 7 }]);
});
