import type { PartnerReturn } from '../../operations/taxResponses';
import { taxDataFormatting } from './taxDataFormatting';

const account = { account_number: '0001234' };
const refund = { refund_method: 'direct_deposit', amount_cents: 150_000, account };

const read = (
  consent: string,
  jurisdiction: Omit<NonNullable<PartnerReturn['jurisdictions']>[number], 'code'>,
) =>
  taxDataFormatting({
    status: 'submitted',
    information_disclosure_consent_status: consent,
    jurisdictions: [{ code: 'CA', submission_status: 'accepted', ...jurisdiction }],
  }).jurisdictions?.[0];

test('amounts and accounts appear only with the user’s consent, either as a refund or as a payment', () => {
  expect(taxDataFormatting()).toEqual({ status: 'NOT_STARTED', isConsented: false, jurisdictions: [] });
  const nothing = {
    refunds: null,
    refundMethod: null,
    refundAccount: null,
    paymentMethod: null,
    paymentAccount: null,
  };
  const known = { type: 'state-CA', code: 'CA', status: 'ACCEPTED' };

  expect(read('not_requested', { refund_or_amount_owed_cents: 150_000, refunds: [refund] })).toEqual({
    ...known,
    ...nothing,
    amount: null,
  });
  const gets = { refundMethod: 'direct_deposit', refundAccount: account };
  expect(read('consented', { refund_or_amount_owed_cents: 150_000, refunds: [refund] })).toEqual({
    ...known,
    ...nothing,
    ...gets,
    amount: 1500,
  });
  expect(read('consented', { refund_or_amount_owed_cents: 0, refunds: [refund, refund] })).toEqual({
    ...known,
    ...nothing,
    ...gets,
    amount: 0,
    refunds: [refund, refund],
  });
  expect(
    read('consented', { refund_or_amount_owed_cents: -20_000, refunds: [refund], payment: { account } }),
  ).toEqual({ ...known, ...nothing, amount: -200, paymentMethod: 'Direct Debit', paymentAccount: account });
});
