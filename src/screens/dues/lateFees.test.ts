import { readLateFees, totalOf } from './lateFees';

test('late fees are parsed with thousands separators and added up to the cent, and unreadable ones are left out', () => {
  const fee = (amount: string) => ({ header: 'Late fee - Subscription', amount, subtext: '2026-03-05' });
  const fees = readLateFees([fee('$1,250.10'), fee('$7.20'), fee('soon'), {}]);
  expect(fees).toHaveLength(2);
  expect(fees[0]).toEqual({
    name: 'Late Fees',
    description: 'Subscription',
    amount: 1250.1,
    dueDate: '2026-03-05',
  });
  expect(totalOf(fees)).toBe(1257.3);
  expect(totalOf(readLateFees(undefined))).toBe(0);
});
