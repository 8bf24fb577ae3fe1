import { TO_CHECKING } from '../money/ledger';
import type { Open } from '../money/open';
import { DAY } from '../time';
import { createPerson, noPlan, type Person } from './person';

const payIn = ({ ledger, funds, now }: Open, from: string, cents: number, days: number) =>
  ledger.move({
    kind: 'topUp',
    from,
    to: funds.wallet,
    cents,
    at: now - days * DAY,
    name: 'Added money by card',
  });

/** The user paid in with two cards and disputes one of the payments. */
function hasPaidIn(state: Open) {
  payIn(state, 'fp_visa', 1010, 9);
  state.wallet.disputed.add(payIn(state, 'fp_visa', 4000, 6).id);
  payIn(state, 'fp_visa', 2520, 5);
  payIn(state, 'fp_mastercard', 1500, 2);
}

/** Withdrew everything, then paid in once by card. */
function hasOnlyPaidIn(state: Open) {
  const { ledger, funds, wallet, now } = state;
  const cents = ledger.balance(funds.wallet);
  const to = wallet.accounts[0]!.id;
  ledger.move({ ...TO_CHECKING, from: funds.wallet, to, cents, at: now - 3 * DAY });
  payIn(state, 'fp_visa', 2550, 1);
}

/** Users whose withdrawals are limited in some way. */
export const withdrawingPeople = (): Person[] => [
  createPerson('Added money by two cards; one of three payments by the first is disputed', 'Mara Quist', {
    checkingAccountsLinked: 2,
    money: { past: hasPaidIn },
  }),
  createPerson('Has a bank account, but neither a plan nor a card', 'Nils Egan', {
    ...noPlan,
    primaryBankCardStatus: null,
  }),
  createPerson('Has nothing but one payment by card, which can only go back', 'Wilf Pike', {
    unlockedLoanAmount: 0,
    money: { past: hasOnlyPaidIn },
  }),
];
