import { offerBoost, unlockBoost } from '../money/boosts';
import { HOUR } from '../time';
import { hasDispute, hasGrownRich, hasLostBanks, hasTransferUnderWay, hasWithdrawn } from './pasts';
import { createPerson, noPlan, type Person } from './person';

const seen = { brella: true, cashback: true, cashboost: true };

/** Users for whom Home shows a notice, or who can't withdraw yet. */
export const homePeople = (): Person[] => [
  createPerson(
    'A bank transfer is on its way; was moved to a higher plan and has not seen that yet',
    'Abby Quill',
    {
      subscriptionChangeType: 'upgrade',
      money: { past: hasTransferUnderWay },
    },
  ),
  createPerson('A card payment is in dispute', 'Bruno Vale', { money: { past: hasDispute } }),
  createPerson('Took all out, the advance too, while the debit card is being verified', 'Cleo Barnes', {
    primaryBankCardStatus: 'pending',
    money: { past: hasWithdrawn },
  }),
  createPerson('Was moved to the free plan', 'Dora Finley', {
    userLoanStatus: 2,
    subscriptionPlan: 'basic',
    subscriptionFees: '0.00',
    subscriptionChangeType: 'downgrade',
  }),
  createPerson('Qualifies for the cash advance, and has no plan yet', 'Enzo Park', {
    ...noPlan,
    offers: { isAdvanceOpen: true },
  }),
  createPerson(
    'Has a long name, much money and every offer there is: boosts, cash back, stickers, a tax return',
    'Maximiliana Featherstonehaugh',
    {
      money: {
        past(state, find) {
          hasGrownRich(state, find);
          unlockBoost(state, 'cashflow_boost', 1500);
          offerBoost(state, { kind: 'subscription_boost', cents: 500 });
        },
      },
      carouselsExplored: { ...seen, pfm: true, tax: true, idp: true, creditMonitoring: true },
      taxReturn: { status: 'started', information_disclosure_consent_status: 'not_requested' },
      offers: {
        boost: { text: 'Earn up to $15 this week', isNew: true, powerPlayEndsAt: Date.now() + 30 * HOUR },
        cashBack: 123_456,
        campaign: {
          days: 20,
          stickers: {
            PUMPKIN: { count: 2 },
            BAT: { count: 1 },
            GHOST: { count: 1, lock: true, receiverName: 'Ann' },
          },
        },
      },
    },
  ),
  createPerson('Has to sign in to two of three banks again', 'Gina Holt', {
    checkingAccountsLinked: 3,
    money: { past: hasLostBanks },
  }),
];
