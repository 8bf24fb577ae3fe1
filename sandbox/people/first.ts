import { uneven } from '../money/history';
import { deleteAccount } from './deletion';
import { hasHeld, hasWithdrawn, owes } from './pasts';
import { createPerson, type Differences, noPlan, onTrial, type Person } from './person';

export const unfinished = (lastOnboardedStep: string, differences: Differences = {}): Differences => ({
  isKycCompleted: false,
  kycCheck: null,
  ...noPlan,
  userLoanStatus: 5,
  checkingAccountsLinked: 0,
  varnHandle: null,
  meta: { lastOnboardedStep },
  ...differences,
});

/** One user for each way in which a sign-in can end, and a few with a special balance. */
export function firstPeople(): Person[] {
  const noBank = { checkingAccountsLinked: 0, primaryBankCardStatus: null };
  return [
    createPerson('Verified, with a bank account and a tag: straight to the app', 'Ann Lee'),
    createPerson('Verified, with a bank account, without a tag', 'Ben Ortiz', { varnHandle: null }),
    createPerson('Verified, without a bank account: links one next', 'Cara Wong', {
      ...noBank,
      ...noPlan,
    }),
    createPerson('Subscribed, without a bank account: straight to the app', 'Dev Patel', noBank),
    createPerson('Identity check pending', 'Eli Stone', { kycCheck: 'pending' }),
    createPerson('Identity check pending until this phone is checked', 'Fay Moss', {
      kycCheck: 'pending',
      sardineStatus: 'pending',
    }),
    createPerson('Blocked', 'Gus Hale', {
      kycCheck: 'blocked',
      userLoanStatus: 0,
      userAccountStatus: 'blocked',
    }),
    deleteAccount(createPerson('Deactivated: can restore the account', 'Hana Sato'), Date.now()),
    createPerson(
      'On the wait-list, e-mail verified',
      'Ian Reed',
      unfinished('', { userLoanStatus: 9, emailVerified: true }),
    ),
    createPerson(
      'On the wait-list, e-mail not verified',
      'Joy Kerr',
      unfinished('', { userLoanStatus: 9, emailVerified: false }),
    ),
    createPerson('Sign-up broken off after the birth date', 'Kim Dunn', unfinished('dobScreen')),
    createPerson('Sign-up broken off after the name', 'Lou Finch', unfinished('nameScreen')),
    createPerson('Sign-up broken off after the address', 'Mia Bell', unfinished('addressScreen')),
    createPerson(
      'Sign-up broken off before the e-mail was verified',
      'Ned Voss',
      unfinished('EmailEnterScreen', { emailVerified: false }),
    ),
    createPerson('Sign-up begun on the web', 'Ola Berg', unfinished('dobScreen_web')),
    createPerson(
      'Sign-up with another birth date than the one on record',
      'Pia Cole',
      unfinished('', { prefillError: 'dob mismatch' }),
    ),
    createPerson(
      'Sign-up begun on the web, identity refused since',
      'Quin Hart',
      unfinished('dobScreen_web', { kycCheck: 'blocked' }),
    ),
    createPerson('On a free trial, without a plan: paid features ask for one', 'Rae Novak', {
      ...onTrial(20),
      featuresExplored: { pfm: true, feed: true, idp: true, creditMonitoring: true },
    }),
    createPerson('Owes a plan fee, a late fee and a cash advance, and has $2 in the bank', 'Wes Soto', {
      hasPendingPayments: true,
      hasPendingSubscriptions: true,
      money: { past: owes },
    }),
    createPerson('Does not qualify for the cash advance yet', 'Sam Cruz', {
      userLoanStatus: 1,
      subscriptionPlan: null,
      subscriptionFees: null,
      unlockedLoanAmount: 0,
      qualifiedLoanAmount: 0,
      money: { history: uneven },
    }),
    createPerson('A card payment is held for review', 'Tia Nash', { money: { past: hasHeld(2500) } }),
    createPerson('The debit card could not be verified, and the balance is used up', 'Uma Reyes', {
      primaryBankCardStatus: 'failed',
      money: { past: hasWithdrawn },
    }),
    createPerson('Has an account at a bank that money can not be moved to', 'Vic Hall', {
      money: { bank: 'ins_oldmill' },
    }),
  ];
}
