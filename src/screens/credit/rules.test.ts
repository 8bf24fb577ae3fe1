/*
 * Checks the rules behind the credit screens without rendering anything: reading amounts, meter
 * steps, grouping of factors, score history, debt ratios and simulations. Most cases are tables of
 * an input and its expected result, chosen at the limits where a rule changes. The simulation
 * tests share a small summary and two helpers that build a question from it.
 */
import type { CreditSummary } from '../../operations/creditResponses';
import { inDollars } from '../../utils/money';
import { barsOf, ratingOf } from './debts';
import { byImpact, getDescription } from './factors';
import { numberOf, wholeNumberOf } from './figures';
import { pointsText, scoresByMonth } from './progress';
import { hasAmountField, isAmountValid, modifierOf, optionOf, type Question, tipOf } from './simulation';
import * as steps from './steps';

test('a summary without history and progress is shown as empty', () => {
  expect([scoresByMonth(undefined), pointsText(undefined)]).toEqual([[], '0 pts']);
});

test('amounts are read in every format', () => {
  // Dollar signs and thousands commas are removed before parsing, which is why the minus may stand
  // on either side of the dollar sign.
  expect([1250, '1250', '$1250', '-$35', '$-35', '1,250.5', '', undefined].map(numberOf)).toEqual([
    ...[1250, 1250, 1250, -35, -35, 1250.5, 0, 0],
  ]);
  // Whole dollars are printed without decimals, and other amounts with two digits.
  expect([-35, 1250, 24850.1].map(inDollars)).toEqual(['-$35', '$1,250', '$24,850.10']);
  expect(wholeNumberOf('702.9')).toBe(702);
});

// The table borrows the type of `steps.remarks` because the meter's interface isn't exported. As
// an example, "9 yrs" is below none of the age limits 2, 4, 6 and 9, so it gets the last step, 4.
// For open accounts the order is turned around: "7" passes the second limit, index 1, and 3 - 1
// gives step 2.
test.each<[string, typeof steps.remarks, [value: string | undefined, step: number][]]>([
  [
    'creditAge',
    steps.creditAge,
    [
      ['1yrs', 0],
      ['4yrs', 2],
      ['9 yrs', 4],
      ['10yrs', 4],
      [undefined, 0],
      ['', 0],
    ],
  ],
  [
    'creditInquiries',
    steps.creditInquiries,
    [
      ['0', 4],
      ['1', 4],
      ['2', 3],
      ['9', 1],
      ['10', 0],
      [undefined, 4],
    ],
  ],
  [
    'creditUsage',
    steps.creditUsage,
    [
      ['9%', 4],
      ['30%', 2],
      ['75%', 0],
    ],
  ],
  [
    'remarks',
    steps.remarks,
    [
      ['0', 3],
      ['', 3],
      ['5', 2],
      ['10', 0],
    ],
  ],
  [
    'onTimePayments',
    steps.onTimePayments,
    [
      ['100%', 4],
      ['97%', 1],
      ['99.5%', 0],
      ['96%', 0],
    ],
  ],
  [
    'openAccounts',
    steps.openAccounts,
    [
      ['12', 3],
      ['7', 2],
      ['4', 1],
      ['3', 0],
    ],
  ],
])('steps of %s', (_, meter, cases) => {
  // The value is returned next to its step, so a failure shows which input was wrong.
  expect(cases.map(([value]) => [value, meter.step(value)])).toEqual(cases);
});

test('factors are grouped by impact, keep their order, and have no description without a value', () => {
  const factor = (header: string, impact?: string) => ({ header, impact });
  // The keys are out of alphabetical order to show that nothing is sorted. "high impact" in lower
  // case lands in the second group, because the comparison is exact.
  const all = { b: factor('B', 'High Impact'), a: factor('A', 'high impact'), c: factor('C', 'High Impact') };
  expect(byImpact(all).map((group) => group.map(({ header }) => header))).toEqual([['B', 'C'], ['A']]);
  expect(getDescription('On-Time Payments', '97%')).toBe('97% of your payments are on time.');
  expect(getDescription('Credit Age')).toBe('');
  // An unknown header serves as its own subtitle. It has no placeholder, so the value 3 doesn't
  // appear.
  expect(getDescription('New one', '3')).toBe('New one');
  expect(getDescription(undefined, '3')).toBe('');
});

test('the months start with the oldest one, and the history itself stays unchanged', () => {
  // The newest month comes first, as the function expects. The first time is already April in UTC,
  // but the month must be taken from the date as written, March. The second entry has no score and
  // gets the chart's substitute of 500.
  const history = [
    { scoreMetrics: { creditScore: 720 }, createdAt: '2024-03-31T23:30:00-10:00' },
    { scoreMetrics: {}, createdAt: '2024-02-01T00:00:00Z' },
  ];
  const months = [
    { date: '2024-02', amount: 500 },
    { date: '2024-03', amount: 720 },
  ];
  // Calling it twice on the same array would reveal a reversal in place, since the second result
  // would be in the opposite order.
  expect([scoresByMonth(history), scoresByMonth(history)]).toEqual([months, months]);
  const points = [1, -1, 0, undefined, 25, -7];
  expect(points.map(pointsText)).toEqual(['+1 pt', '-1 pt', '0 pts', '0 pts', '+25 pts', '-7 pts']);
});

test('a ratio is rated by its exact limits, and the taller bar is full', () => {
  // Values just beside the limits show that 35 belongs to the better rating and 43 to the worse
  // one.
  expect([0, 35, 35.01, 42.99, 43].map((ratio) => ratingOf(ratio)[0])).toEqual([
    ...['Good', 'Good', 'Fair', 'Fair', 'Bad'],
  ]);
  expect([barsOf(6000, 3000), barsOf(0, 0)]).toEqual([
    [100, 50],
    [0, 0],
  ]);
});

describe('a simulation', () => {
  // Kept in a variable so that the test of `tipOf` can compare identity instead of content.
  const month2 = { score_decrease: 'Ask for a plan.' };
  const summary: CreditSummary = {
    simulateScoreOptions: [
      { key: 'closeOldestCreditCard', type: 'Boolean' },
      { key: 'newMortgageCreditLimit', type: 'Number' },
      { key: 'daysAllAccountsPastDue', tips: { month2 } },
    ],
  };
  // Keys that the summary doesn't list give an option without a type.
  const row = (key: string) => optionOf({ key, label: '' }, summary);
  // The defaults equal those that `useSimulation` sets when an option is chosen.
  const questionOf = (key: string, changes: Partial<Question> = {}): Question => ({
    option: row(key),
    amount: '',
    days: 30,
    isOneAccount: true,
    ...changes,
  });

  // The balance is 1200.10, so a new amount of 1000 is a decrease of 200.1 and 1500 an increase of
  // 299.9. The Boolean option sends true and ignores the typed 12, and the loan takes its key and
  // number type from the suboption.
  test.each<[Question, string, unknown]>([
    [questionOf('increaseDecreaseBalances', { amount: '1000' }), 'decreaseCreditBalance', 200.1],
    [questionOf('increaseDecreaseBalances', { amount: '1500' }), 'increaseCreditBalance', 299.9],
    [questionOf('accountPastDue', { days: 60, isOneAccount: false }), 'daysAllAccountsPastDue', 60],
    [
      questionOf('newLoan', { subOption: row('newMortgageCreditLimit'), amount: '5' }),
      'newMortgageCreditLimit',
      5,
    ],
    [questionOf('closeOldestCreditCard', { amount: '12' }), 'closeOldestCreditCard', true],
    [questionOf('moveAccountToCollections'), 'moveAccountToCollections', ''],
  ])('%#: sends one change', (question, key, value) => {
    expect(modifierOf(question, '1200.10')).toEqual([key, value]);
  });

  test('has a field only if it needs an amount, and finds the tip for the chosen value', () => {
    expect(hasAmountField(questionOf('newLoan'))).toBe(false);
    expect(hasAmountField(questionOf('newLoan', { subOption: row('newMortgageCreditLimit') }))).toBe(true);
    expect(['', '000', '5'].map(isAmountValid)).toEqual([true, false, true]);
    // 60 days lead to the group `month2`. 90 days would need `month3`, which this summary doesn't
    // have.
    expect(tipOf(['daysAllAccountsPastDue', 60], summary)).toBe(month2);
    expect(tipOf(['daysAllAccountsPastDue', 90], summary)).toBeUndefined();
  });
});
