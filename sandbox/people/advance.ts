import { uneven } from '../money/history';
import { hasLeft } from './pasts';
import { createPerson, type Person } from './person';

const upgraded = { subscriptionChangeType: 'upgrade', subscriptionChangeModalSeen: false };

/** Users at different steps on the way to the cash advance. */
export const advancePeople = (): Person[] => [
  createPerson('Was moved to Plus, which covers the $50 that were unlocked', 'Remy Holt', {
    ...upgraded,
    unlockedLoanAmount: 50,
  }),
  createPerson('Was moved to Pro, with $1,200 unlocked', 'Xena Boyd', {
    ...upgraded,
    unlockedLoanAmount: 1200,
    subscriptionPlan: 'pro',
    subscriptionFees: '9.97',
  }),
  createPerson('Has Plus without the cash advance, and may switch it on', 'Ivo Lund', {
    isWithoutAdvance: true,
  }),
  createPerson('It is unknown whether the cash advance is possible', 'Oda Kemp', {
    userLoanStatus: 1,
    subscriptionPlan: null,
    subscriptionFees: null,
    unlockedLoanAmount: 0,
    qualifiedLoanAmount: 0,
    money: { history: uneven },
    isExceptional: true,
  }),
  createPerson('Has $1 in the bank, so an advance that is due stays open', 'Vera Lindqvist', {
    money: { past: hasLeft(100) },
  }),
];
