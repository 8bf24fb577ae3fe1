import { drawAdvance, offerBoost, unlockBoost } from '../money/boosts';
import type { Open } from '../money/open';
import { type Boost, DAY } from '../money/wallet';
import { createPerson, type Person } from './person';

const HOUR = 3600 * 1000;

const kinds: Boost['kind'][] = [
  ...(['Spends less than Income', 'No Overdraft or NSF', 'No auto-debit failures'] as const),
  ...(['bankfees_boost', 'cashflow_boost', 'debit_boost'] as const),
  ...(['subscription_boost', 'account_boost', 'tax_boost', 'brella_boost'] as const),
];

/** Earned four boosts in the last months, drew the first and a part of another, and may earn one of each kind. */
function hasBoosts(own: Open) {
  const { now, funds, wallet, ledger } = own;
  const ago = (days: number): Open => ({ ...own, now: now - days * DAY });
  offerBoost(ago(95), {
    ...{ kind: 'bankfees_boost', cents: 1000, endsAt: now - 50 * DAY },
    streak: { done: 1, of: 3, isBroken: true },
  });
  unlockBoost(ago(70), 'debit_boost', 500);
  unlockBoost(ago(35), 'cashflow_boost', 500);
  unlockBoost(ago(12), 'No Overdraft or NSF', 500);

  const at = now - 10 * DAY;
  drawAdvance(ago(10), 700, { at });
  const to = wallet.primary!.id;
  ledger.move({ kind: 'withdrawal', from: funds.wallet, to, cents: 700, at, name: 'Withdrawal' });
  for (const kind of kinds)
    offerBoost(own, {
      ...{ kind, cents: kind === 'tax_boost' ? 5000 : 500 },
      streak: kind === 'Spends less than Income' ? { done: 1, of: 3 } : undefined,
    });
}

/** People with boosts and gift cards. */
export const rewardedPeople = (): Person[] => [
  createPerson('Has a boost of each kind to earn, one to use, three past ones and a Powerplay', 'Iris Webb', {
    money: { past: hasBoosts },
    offers: { boost: { text: 'Powerplay is on for an hour', powerPlayEndsAt: Date.now() + HOUR } },
  }),
];
