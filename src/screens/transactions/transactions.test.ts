/*
 * Checks the rules for payment buttons, refunds and repeated requests, the shortening of titles,
 * and the query built from the filters. Most tests call pure functions, with a fixed time passed
 * in where the clock matters. Only the last one renders a component.
 */
import { render, screen } from '@testing-library/react-native';
import { createElement } from 'react';
import type { TransactionDetail } from '../../operations/paymentResponses';
import { actionsFor, isWaiting, reasonToWait } from './payment';
import { TransactionFooter } from './TransactionFooter';
import { titleOf } from './TransactionRow';
import { queryOf } from './useTransactions';

/**
 * An open payment that the user has sent to a contact. `change` is spread last, so each test names
 * just the fields that matter to it.
 */
const payment = (change: Partial<TransactionDetail>): TransactionDetail => ({
  _id: 'p1',
  amount: -20,
  date: '2026-03-05T10:00:00Z',
  snrData: {},
  fundType: 'Kivo-send',
  txnStatus: 'pending',
  txnStatusLog: 'In Progress',
  receiverMode: 'CONTACT',
  ...change,
});

// `toEqual` compares the order too, so these rows also fix the order in which the buttons appear.
test.each<[string, Partial<TransactionDetail>, string[]]>([
  ['to a contact', {}, ['cancel']],
  ['by code', { receiverMode: 'QR_CODE' }, ['cancel', 'showQR']],
  ['by code, claimed already', { receiverMode: 'QR_CODE', txnStatusLog: 'success' }, ['showQR']],
  ['by link', { receiverMode: 'PAYMENT_LINK' }, ['cancel', 'resendLink']],
  ['that was cancelled', { txnStatus: 'cancelled' }, []],
  ['that has arrived', { txnStatus: 'processed', txnStatusLog: 'success' }, []],
  ['from another user', { fundType: 'Kivo-receive' }, []],
  ['that was requested', { fundType: 'Kivo-receive', txnStatusLog: 'Approval Pending' }, ['request']],
  [
    'that was requested too often',
    { txnStatusLog: 'Approval Pending', blockNewRequest: true, receiverMode: 'QR_CODE' },
    ['cancel', 'showQR'],
  ],
])('the buttons for a payment %s', (_, change, actions) =>
  expect(actionsFor(payment(change))).toEqual(actions),
);

test('only unclaimed payments are refunded automatically', () => {
  expect(isWaiting(payment({}))).toBe(true);
  expect(isWaiting(payment({ txnStatus: 'processed' }))).toBe(false);
  // Without `snrData` there is nobody to claim the money, whatever the status says.
  expect(isWaiting(payment({ snrData: null }))).toBe(false);
});

test('a payment can be requested three times, half an hour apart', () => {
  const now = Date.parse('2026-03-05T12:00:00Z');
  // Builds a payment that was last requested `minutes` before `now`. A negative number puts the
  // request into the phone's future.
  const wait = (minutes: number, times = 1) =>
    reasonToWait(
      payment({
        lastRequestedAt: new Date(now - minutes * 60_000).toISOString(),
        progress: Array.from({ length: times }, () => ({ log: 'Requested for approval', state: 'success' })),
      }),
      now,
    );
  // Half a minute is left of the 30, which is rounded up to 1, and the word stays singular.
  expect(wait(29.5)).toBe('Please try again after 1 minute');
  expect(wait(10)).toBe('Please try again after 20 minutes');
  // Exactly 0 minutes are left, and only more than 0 makes the user wait.
  expect(wait(30)).toBeUndefined();
  // The phone's clock is three hours slow.
  expect(wait(-180)).toBeUndefined();
  // Ten hours are long enough, but the number of requests is checked before the time.
  expect(wait(600, 3)).toBe('Maximum limit exceeded');
  expect(reasonToWait(payment({}), now)).toBeUndefined();
});

test('long names are cut, and a search needs three letters', () => {
  const title = (name: string) => titleOf({ name, merchantName: 'Unused' });
  // With its prefix this name has 16 characters, so it gets the longer limit of 26 and isn't cut.
  expect(title('*//Corner Market')).toBe('Corner Market');
  expect(title('Harbor Street Coffee Shop')).toBe('Harbor Street Coffe...');
  expect(titleOf({ name: null, merchantName: 'Metro Fuel' })).toBe('Metro Fuel');

  const filter = { selectedAccounts: {}, onlyKivo: false };
  // The spaces are trimmed before counting, which leaves two letters, too few for a search.
  expect(queryOf({ ...filter, searchText: ' ab ' })).toEqual({ search: null });
  expect(queryOf({ ...filter, searchText: ' abc ' })).toEqual({ search: 'abc' });
  expect(queryOf({ selectedAccounts: { a: true, b: true }, onlyKivo: false, searchText: '' })).toEqual({
    search: null,
    accountIds: ['a', 'b'],
  });
  expect(queryOf({ ...filter, onlyKivo: true, searchText: '' })).toEqual({ search: null, source: 'Kivo' });
});

test('a transaction without buttons also shows that the outcome of a money movement is unknown', () => {
  const notice = 'We don’t know yet';
  const transaction = payment({ txnStatus: 'cancelled' });
  expect(actionsFor(transaction)).toEqual([]);
  // Only `notice` is filled in, so the footer must get by without the other actions here.
  const actions = { notice } as Parameters<typeof TransactionFooter>[0]['actions'];
  // A ".ts" file can't contain JSX, hence `createElement`.
  render(createElement(TransactionFooter, { transaction, actions, onCancel: () => undefined }));
  expect(screen.getByText(notice)).toBeTruthy();
});
