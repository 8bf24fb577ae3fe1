import type { TaxJurisdiction } from '../../domains/tax/taxDataFormatting';
import { type JurisdictionAnswers, nextStep, openRefunds, withRefund } from './answers';
import { readFilingPage, withoutSecrets } from './filingPage';
import { isPaidBy } from './StripeCheckout';

type Case = [
  of: string,
  jurisdiction: Partial<TaxJurisdiction>,
  isConsented: boolean,
  answers: JurisdictionAnswers,
  step: string | undefined,
];

const split = [{ amount_cents: 1 }, { amount_cents: 2 }];
const account = { accountDetails: { name: 'Harbor Bank', mask: '4821' } };
const gets = { taxStatus: 'refund', refundMethod: 'direct_deposit' } as const;

test.each<Case>([
  ['a shared refund', { amount: 10 }, true, {}, 'linkRefundAccount'],
  ['a linked one', { amount: 10 }, true, account, undefined],
  ['one that is split', { amount: 10, refunds: split }, true, {}, undefined],
  ['one by check', { amount: 10, refundMethod: 'check' }, true, {}, undefined],
  ['a shared return that comes to nothing', { amount: 0 }, true, {}, undefined],
  ['tax that is owed, shared', { amount: -10 }, true, {}, 'paidTaxes'],
  ['the same, paid: the amount is known', { amount: -10 }, true, { paidTaxes: 'YES' }, 'paymentDate'],
  ['somebody who tells nothing yet', {}, false, {}, 'taxStatus'],
  ['who owes', {}, false, { taxStatus: 'owe' }, 'paidTaxes'],
  ['and hasn’t paid', {}, false, { taxStatus: 'owe', paidTaxes: 'NO' }, 'payTax'],
  ['or doesn’t know', {}, false, { taxStatus: 'owe', paidTaxes: 'NULL' }, 'checkStatus'],
  ['or has paid', {}, false, { taxStatus: 'owe', paidTaxes: 'YES' }, 'paidAmount'],
  [
    'and told all of it',
    {},
    false,
    {
      taxStatus: 'owe',
      paidTaxes: 'YES',
      paidAmount: '3',
      paymentDate: '2026-01-01',
      paymentMethod: 'paypal',
    },
    'paymentMethod',
  ],
  ['who waits for a refund', {}, false, { taxStatus: 'refund' }, 'refundMethod'],
  ['by check', {}, false, { taxStatus: 'refund', refundMethod: 'check' }, 'refundAmount'],
  [
    'of a known amount',
    {},
    false,
    { taxStatus: 'refund', refundMethod: 'check', refundAmount: '9' },
    undefined,
  ],
  ['in an account', {}, false, gets, 'refundAccounts'],
  ['of which none is linked', {}, false, { ...gets, totalRefundAccounts: 1 }, 'linkRefunds'],
  ['or all are', {}, false, { ...gets, totalRefundAccounts: 1, refunds: { refund0: account } }, undefined],
])('%s', (_, jurisdiction, isConsented, answers, step) => {
  const known = { amount: null, refunds: null, refundMethod: null, ...jurisdiction };
  expect(nextStep({ jurisdiction: known, isConsented, answers })).toBe(step);
});

test('a refund that was told of, but whose account was never linked, is asked for again', () => {
  const refunds = { refund0: { refundAmount: '5' }, refund1: account };
  expect(openRefunds({ totalRefundAccounts: 3, refunds })).toEqual(['refund0', 'refund2']);
});

test('the refund whose account is linked next stands last, also when it was told of before', () => {
  const refunds = { refund0: { refundAmount: '400' }, refund1: { refundAmount: '210' } };
  expect(Object.entries(withRefund({ refunds }, 'refund0', '410'))).toEqual([
    ['refund1', { refundAmount: '210' }],
    ['refund0', { refundAmount: '410' }],
  ]);
});

const opened = 'https://file.tax.example/start?token=1';
test.each([
  ['https://file.tax.example/exit', { isLeft: true }],
  ['https://file.tax.example/exits?next=/exit#/exit', { isLeft: false }],
  ['https://file.tax.example/pdf/1040', { isDocument: true, isClassic: false }],
  ['https://classic.localhost/1040/file/check-out/efile-finished', { isClassic: true, isFiled: true }],
  ['http://classic.localhost/exit', undefined],
  ['https://file.tax.example.other.example/exit', undefined],
  ['https://other.example/classic.localhost/1040/file/check-out/efile-finished', undefined],
  ['', undefined],
])('%s says what it is of the filing', (address, says) => {
  const page = readFilingPage(address, opened);
  if (says) expect(page).toMatchObject(says);
  else expect(page).toBeUndefined();
});

test('what may open a return is told to nobody', () => {
  expect(withoutSecrets(`${opened}#part`)).toBe('https://file.tax.example/start');
});

test('only a success of this very person is a payment', () => {
  const at = (rest: string) => isPaidBy('user-1', `https://api.kivo.example${rest}`);
  expect(at('/tax/success?uniqueIdentifier=user-1')).toBe(true);
  for (const rest of [
    '/success?uniqueIdentifier=user-12',
    '/success',
    '/pay?to=/success?uniqueIdentifier=user-1',
  ])
    expect([rest, at(rest)]).toEqual([rest, false]);
});
