import { hasLeft } from './pasts';
import { createPerson, noPlan, onTrial, type Person } from './person';

/** Users for the special cases of choosing and paying a plan. */
export const planPeople = (): Person[] => [
  createPerson('Qualifies, has no plan and $1.80 in the bank', 'Orla Byrne', {
    ...noPlan,
    money: { past: hasLeft(180) },
  }),
  createPerson('Has a bank and a card, and is put on the wait-list when qualifying', 'Suki Tan', {
    ...noPlan,
    isHeldBack: true,
  }),
  createPerson('Has the Pro plan under its former name', 'Tova Holm', {
    subscriptionPlan: 'medium',
    subscriptionFees: '9.97',
  }),
  createPerson('The free trial ended yesterday; neither a plan nor a bank', 'Yuri Vance', {
    ...onTrial(-1),
    checkingAccountsLinked: 0,
    primaryBankCardStatus: null,
    featuresExplored: { pfm: true, feed: true, idp: true, creditMonitoring: true },
  }),
  createPerson('On Plus without the cash advance, and may have $51 of it since', 'Zane Ford', {
    subscriptionChangeType: 'upgrade',
    unlockedLoanAmount: 51,
    isWithoutAdvance: true,
  }),
];
