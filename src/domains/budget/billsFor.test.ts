import type { UpcomingSpend } from '../../operations/budgetResponses';
import { billsFor } from './UpcomingBillsList';

const bill = (name: string, sourceAccountId: string, change: Partial<UpcomingSpend> = {}): UpcomingSpend => ({
  name,
  amount: -45.5,
  date: '2026-03-05',
  sourceAccountId,
  source: 'Bank',
  ...change,
});
const bills = [
  bill('City Power', 'a'),
  bill('Card payment', 'b', { merchantName: 'Oakview Apartments' }),
  bill('Plus plan', 'wallet', { source: 'Kivo' }),
];

test.each([
  ['everything', {}, false, '', ['City Power', 'Card payment', 'Plus plan']],
  ['either of two accounts', { a: true, b: true }, false, '', ['City Power', 'Card payment']],
  ['the Kivo wallet', {}, true, '', ['Plus plan']],
  ['a merchant despite a typing error', {}, false, 'oakvew', ['Card payment']],
  ['a search within an account', { a: true }, false, 'oakview', []],
] as const)('shows %s', (_, selectedAccounts, onlyKivo, searchText, names) =>
  expect(billsFor(bills, { selectedAccounts, onlyKivo, searchText }).map(({ name }) => name)).toEqual(names),
);
