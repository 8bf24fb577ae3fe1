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
  ['a refund on a shared return', { amount: 10 }, true, {}, 'linkRefundAccount'],
  ['a refund whose account is linked', { amount: 10 }, true, account, undefined],
  ['a refund to several accounts', { amount: 10, refunds: split }, true, {}, undefined],
  ['a refund by check', { amount: 10, refundMethod: 'check' }, true, {}, undefined],
  ['a shared return that comes to zero', { amount: 0 }, true, {}, undefined],
  ['owed tax on a shared return', { amount: -10 }, true, {}, 'paidTaxes'],
  ['paid tax on a shared return', { amount: -10 }, true, { paidTaxes: 'YES' }, 'paymentDate'],
  ['no answers', {}, false, {}, 'taxStatus'],
  ['the user owes tax', {}, false, { taxStatus: 'owe' }, 'paidTaxes'],
  ['the user hasn’t paid the tax', {}, false, { taxStatus: 'owe', paidTaxes: 'NO' }, 'payTax'],
  [
    'the user doesn’t know whether the tax is paid',
    {},
    false,
    { taxStatus: 'owe', paidTaxes: 'NULL' },
    'checkStatus',
  ],
  ['the user has paid the tax', {}, false, { taxStatus: 'owe', paidTaxes: 'YES' }, 'paidAmount'],
  [
    'all questions about the payment are answered',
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
  ['the user expects a refund', {}, false, { taxStatus: 'refund' }, 'refundMethod'],
  ['the user expects a check', {}, false, { taxStatus: 'refund', refundMethod: 'check' }, 'refundAmount'],
  [
    'the user expects a check and has entered its amount',
    {},
    false,
    { taxStatus: 'refund', refundMethod: 'check', refundAmount: '9' },
    undefined,
  ],
  ['the user expects a refund to an account', {}, false, gets, 'refundAccounts'],
  ['no refund account is linked', {}, false, { ...gets, totalRefundAccounts: 1 }, 'linkRefunds'],
  [
    'all refund accounts are linked',
    {},
    false,
    { ...gets, totalRefundAccounts: 1, refunds: { refund0: account } },
    undefined,
  ],
])('the next question: %s', (_, jurisdiction, isConsented, answers, step) => {
  const known = { amount: null, refunds: null, refundMethod: null, ...jurisdiction };
  expect(nextStep({ jurisdiction: known, isConsented, answers })).toBe(step);
});

test('the user is asked again for a refund whose account was never linked', () => {
  const refunds = { refund0: { refundAmount: '5' }, refund1: account };
  expect(openRefunds({ totalRefundAccounts: 3, refunds })).toEqual(['refund0', 'refund2']);
});

test('the refund whose account is linked next is saved last, even if it was saved before', () => {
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
])('the step of the filing at %s', (address, expected) => {
  const page = readFilingPage(address, opened);
  if (expected) expect(page).toMatchObject(expected);
  else expect(page).toBeUndefined();
});

test('addresses in events lack the parts that can give access to a return', () => {
  expect(withoutSecrets(`${opened}#part`)).toBe('https://file.tax.example/start');
});

test('only the success page of this user counts as a payment', () => {
  const at = (rest: string) => isPaidBy('user-1', `https://api.kivo.example${rest}`);
  expect(at('/tax/success?uniqueIdentifier=user-1')).toBe(true);
  for (const rest of [
    '/success?uniqueIdentifier=user-12',
    '/success',
    '/pay?to=/success?uniqueIdentifier=user-1',
  ])
    expect([rest, at(rest)]).toEqual([rest, false]);
});
