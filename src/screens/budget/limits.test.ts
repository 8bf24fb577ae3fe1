import { isOverLimit, usedShare } from '../../domains/budget/shares';
import type { BudgetProjections } from '../../operations/budgetResponses';
import { limitsOf, totalOf, withLimits } from './limits';
import { pageAfter } from './useInsights';

test('the whole record is saved, with the edited limits as numbers', () => {
  const record = {
    version: 7,
    incomeProjections: {
      amount: 5,
      categories: [{ secondaryCategoryKey: 'pay', amount: 5, projected: '250' }],
    },
    spendProjections: {
      amount: 3,
      categories: [
        { primaryCategoryKey: 'food', color: 'red', amount: 3, projected: '80.10' },
        { primaryCategoryKey: 'rent', amount: 0, projected: 1180 },
      ],
    },
  } as BudgetProjections;
  const typed = { rent: '12.' };
  expect(limitsOf(record, 'spendProjections', typed).map(({ text }) => text)).toEqual(['80.1', '12.']);
  expect(totalOf(limitsOf(record, 'spendProjections', typed))).toBe(9210);
  expect(withLimits(record, 'spendProjections', typed)).toEqual({
    ...record,
    spendProjections: {
      amount: 3,
      categories: [
        { primaryCategoryKey: 'food', color: 'red', amount: 3, projected: 80.1 },
        { primaryCategoryKey: 'rent', amount: 0, projected: 12 },
      ],
    },
  });
});

test.each([
  [100.2, 100, 100, true],
  [-100.2, 100, 100, true],
  [100, 100, 100, false],
  [-45.5, 100, 45, false],
  [45.5, 100, 46, false],
  [0, 0, 0, false],
  [50, 0, 100, true],
])('%d of %d fills %d percent, over the limit: %s', (amount, projected, share, isOver) =>
  expect([usedShare(amount, projected), isOverLimit(amount, projected)]).toEqual([share, isOver]),
);

test.each([
  [1, 20, 2],
  [2, 25, 3],
  [3, 25, 2],
])('after page %d, with %d cards in total, page %d is requested', (page, cardCount, next) =>
  expect(pageAfter(page, cardCount)).toBe(next),
);
