import type { DepositoryAccount } from '../../domains/banks/useGetDepositoryAccounts';
import type { FundsSummary } from '../../operations/walletResponses';
import { withdrawGate } from './withdrawGate';

const account = { cardLinkStatus: 'verified' } as DepositoryAccount;
const ready: FundsSummary = { isPrimaryBankSupported: true, withdrawalLimit: 148.2, brellaBalance: 100 };
const noBalance = 'Insufficient balance to withdraw';
const hasDues = 'Please clear your existing dues to withdraw again';
const withAdvance = { ...ready, walletBalance: 0, flexVarnSummary: { totalVarnsCount: 1 } };

/** The funds summary, the user's loan status, the linked account, and the expected result. */
const cases: [FundsSummary, status: number, account: DepositoryAccount | undefined, result: object][] = [
  [
    { ...ready, isPrimaryBankSupported: false, flaggedForReview: true },
    3,
    account,
    { sheet: 'unsupportedBank' },
  ],
  [
    { ...ready, flaggedForReview: true, withdrawalLimit: 0 },
    3,
    account,
    { hold: { screen: 'AccountReviewBlocker' } },
  ],
  [{ ...ready, withdrawalLimit: 0.99 }, 3, account, { hold: { message: noBalance } }],
  [{ ...ready, withdrawalLimit: 1 }, 3, account, { screen: 'DisbursalOptions' }],
  [{ ...ready, duesData: { amount: 10 }, brellaBalance: 4.99 }, 3, account, { hold: { message: hasDues } }],
  [{ ...ready, duesData: { amount: 10 }, brellaBalance: 5 }, 3, account, { screen: 'DisbursalOptions' }],
  [
    { ...ready, pendingACHtransfers: true, disputeRaised: true },
    3,
    undefined,
    { hold: { reason: 'PENDING_ACH' } },
  ],
  [{ ...ready, disputeRaised: true }, 3, account, { hold: { reason: 'DISPUTE_RAISED' } }],
  [ready, 3, undefined, { screen: 'LinkBankAccount', flow: 'NEW_BANK_ACCOUNT_HOME' }],
  [ready, 2, undefined, { screen: 'DisbursalOptions', params: { isUserNotSubscribed: true } }],
  [ready, 3, {} as DepositoryAccount, { screen: 'DebitCard', flow: 'WITHDRAW_MONEY' }],
  [{ ...withAdvance, cardStatus: 'pending' }, 3, account, { hold: { screen: 'CardStatusPending' } }],
  [{ ...withAdvance, cardStatus: 'failed' }, 3, account, { hold: { screen: 'CardStatusFailed' } }],
  [
    { ...withAdvance, cardStatus: 'pending', walletBalance: 0.01 },
    3,
    account,
    { screen: 'DisbursalOptions' },
  ],
];

test.each(cases)('case %#: %j with loan status %i', (funds, userLoanStatus, linkedAccount, result) => {
  expect(withdrawGate({ funds, userLoanStatus, account: linkedAccount })).toMatchObject(result);
});
