import { ownMoneyCents } from '../../domains/advance/advanceDebt';
import type { FundsSummary, WithdrawalOption } from '../../operations/walletResponses';
import { services } from '../../services/services';
import { stores } from '../../stores/stores';
import { amountProblem } from './amountProblem';
import { isHeldBack } from './isHeldBack';
import { openWithdrawalOption } from './openWithdrawalOption';

const funds = { limit: 100, wallet: 2, brella: 10, hasAccount: true };

test.each([
  ['0.99', funds, 'withdrawalAmount'],
  ['100', { ...funds, wallet: 100 }, undefined],
  ['100.01', { ...funds, wallet: 200 }, 'withdrawalLimit'],
  ['3', funds, 'brellaWithdrawalAmount'],
  ['5', funds, undefined],
  ['3', { ...funds, wallet: 3 }, undefined],
  ['3', { ...funds, wallet: 0, brella: 2, hasAccount: false }, 'debitCard'],
])('$%s with %j: %s', (amount, limits, problem) => {
  expect(amountProblem(amount, limits)).toBe(problem && `error.validation.${problem}`);
});

test.each([
  ['all of the balance', 148.2, 4820],
  ['nothing, because it was all added by card', 100, 0],
  ['a part, because the rest was added by card', 115, 1500],
  ['all, although the advance is limited until the card is verified', 68.2, 4820],
])('of a balance of $48.20, the user can withdraw %s', (_, withdrawalLimit, cents) => {
  expect(ownMoneyCents({ walletBalance: 48.2, brellaBalance: 100, withdrawalLimit })).toBe(cents);
});

const isUserNotSubscribed = true;
const pending = { cardStatus: 'pending', walletBalance: 0, flexVarnSummary: { totalVarnsCount: 0 } } as const;
const bank: WithdrawalOption = { type: 'ACH', title: 'Bank transfer', banksAccounts: [{ _id: 'acc' }] };
const card = { _id: 'card', brand: 'visa', lastFour: '4242', cardType: 'debit' };
const withBank: FundsSummary = { withdrawalOptions: [bank] };
const linked: FundsSummary = {
  withdrawalOptions: [bank, { type: 'Instant', title: 'Debit card', verifiedCards: [card] }],
};

test.each([
  ['ACH', { isUserNotSubscribed, noOfUserInstitutions: 0 }, {}, 'LinkBankAccount'],
  ['ACH', { isUserNotSubscribed }, {}, 'DisbursalDestination'],
  ['Instant', { isUserNotSubscribed, noOfUserInstitutions: 0 }, {}, 'LinkBankAccount'],
  ['Instant', { isUserNotSubscribed, noOfUserInstitutions: 1 }, {}, 'DebitCard'],
  ['Instant', { isUserNotSubscribed, cardLinkStatus: 'pending' }, pending, 'DisbursalDestination'],
  // The bank or the card was added after the parameters were set.
  ['ACH', { isUserNotSubscribed, noOfUserInstitutions: 0 }, linked, 'DisbursalDestination'],
  ['Instant', { isUserNotSubscribed, noOfUserInstitutions: 0 }, linked, 'DisbursalDestination'],
  ['Instant', { isUserNotSubscribed, noOfUserInstitutions: 0 }, withBank, 'DebitCard'],
  ['giftCard', { isUserNotSubscribed }, pending, 'ChooseGiftCard'],
  ['ACH', {}, pending, 'DisbursalDestination'],
  ['Instant', {}, pending, 'waits for card'],
  ['Refund', {}, pending, 'waits for card'],
  ['Refund', {}, { ...pending, walletBalance: 0.01 }, 'ChooseRefunds'],
] as const)('option %s, parameters %j, balances %j: %s', (type, params, summary, expected) => {
  stores.global.clear();
  const push = jest.spyOn(services.nav, 'push').mockImplementation(() => undefined);
  push.mockClear();
  const option: WithdrawalOption = { type, title: type };
  const blocked = openWithdrawalOption(option, summary, params);
  const [, opened] = push.mock.calls[0] ?? [];
  expect(blocked ?? opened).toEqual(blocked ? expected : expect.objectContaining({ screen: expected }));
  expect(push).toHaveBeenCalledTimes(blocked ? 0 : 1);
  const flow =
    type === 'Instant' && 'isUserNotSubscribed' in params ? 'WITHDRAW_DEBIT_CARD_NON_BRELLA' : null;
  if (type === 'Instant') expect(stores.global.flow ?? null).toBe(flow);
});

test.each([
  [3, { isPrimaryBankSupported: false }, 'LinkBankAccount'],
  [3, { totalDebitCardsLinked: 0 }, 'DebitCard'],
  [2, { totalDebitCardsLinked: 0 }, undefined],
  [3, { totalDebitCardsLinked: 1 }, undefined],
])(
  'for a user with the loan status %s and %j, a link to a withdrawal opens %s',
  (userLoanStatus, summary, screen) => {
    stores.user.setUserDetail({ userLoanStatus });
    const push = jest.spyOn(services.nav, 'push').mockImplementation(() => undefined);
    push.mockClear();
    expect(isHeldBack({ isPrimaryBankSupported: true, ...withBank, ...summary })).toBe(!!screen);
    expect(push.mock.calls.map(([, page]) => (page as { screen: string }).screen)).toEqual(
      screen ? [screen] : [],
    );
  },
);
