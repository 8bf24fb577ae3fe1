import { createPerson, type Person } from './person';

const account = (ending: string) => ({
  account_type: 'checking' as const,
  account_number: `00058172${ending}`,
  routing_number: '021000021',
});
const refund = (cents: number, ending: string) => ({
  refund_method: 'direct_deposit',
  amount_cents: cents,
  account: account(ending),
});
const seen = { carouselsExplored: { tax: true } };

export const taxPeople = (): Person[] => [
  createPerson(
    'Filed and shares the return: two refunds, one of them split, and a state to pay',
    'Silas Hart',
    {
      ...seen,
      taxReturn: {
        status: 'submitted',
        information_disclosure_consent_status: 'consented',
        jurisdictions: [
          {
            code: 'US',
            submission_status: 'accepted',
            refund_or_amount_owed_cents: 150_000,
            refunds: [refund(150_000, '0093')],
          },
          {
            code: 'CA',
            submission_status: 'submitted',
            refund_or_amount_owed_cents: 42_050,
            refunds: [refund(30_000, '2255'), refund(12_050, '2263')],
          },
          {
            code: 'NY',
            submission_status: 'submitted',
            refund_or_amount_owed_cents: -8025,
            payment: { account: account('4821') },
          },
        ],
      },
    },
  ),
  createPerson('Filed and keeps the return to herself', 'Ruth Conway', {
    ...seen,
    taxReturn: {
      status: 'submitted',
      information_disclosure_consent_status: 'declined',
      jurisdictions: [
        {
          code: 'US',
          submission_status: 'submitted',
          refund_or_amount_owed_cents: -30_000,
          payment: { account: account('4821') },
        },
        {
          code: 'CA',
          submission_status: 'submitted',
          refund_or_amount_owed_cents: 61_000,
          refunds: [refund(40_000, '4821'), refund(21_000, '7710')],
        },
      ],
    },
  }),
  createPerson('Filed and gave a tip; each of three returns has a problem', 'Jonas Whitfield', {
    ...seen,
    taxTip: 25,
    taxReturn: {
      status: 'submitted',
      information_disclosure_consent_status: 'consented',
      jurisdictions: [
        {
          code: 'US',
          submission_status: 'rejected',
          refund_or_amount_owed_cents: 90_000,
          refunds: [refund(90_000, '4821')],
        },
        {
          code: 'CA',
          submission_status: 'retryable',
          refund_or_amount_owed_cents: -12_000,
          payment: { account: account('4821') },
        },
        { code: 'NY', submission_status: 'not_submitted', refund_or_amount_owed_cents: 0 },
      ],
    },
  }),
];
