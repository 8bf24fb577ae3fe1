import type { Open } from '../money/open';
import { DAY } from '../money/wallet';
import { createPerson, type Person } from './person';

/** Paid in by two cards, and disputes one of the payments by the first. */
function hasPaidIn({ ledger, funds, wallet, now }: Open) {
  const payIn = (from: string, cents: number, days: number) =>
    ledger.move({
      ...{ kind: 'topUp', from, to: funds.wallet, cents, at: now - days * DAY },
      name: 'Added money by card',
    });
  payIn('fp_visa', 1010, 9);
  wallet.disputed.add(payIn('fp_visa', 4000, 6).id);
  payIn('fp_visa', 2520, 5);
  payIn('fp_mastercard', 1500, 2);
}

/** People who take money out, each with something in the way. */
export const withdrawingPeople = (): Person[] => [
  createPerson('Added money by two cards; one of three payments by the first is disputed', 'Mara Quist', {
    money: { past: hasPaidIn },
  }),
  createPerson('Has a bank account, but neither a plan nor a card', 'Nils Egan', {
    ...{ userLoanStatus: 2, userAccountStatus: null, subscriptionPlan: null, subscriptionFees: null },
    primaryBankCardStatus: null,
  }),
];
