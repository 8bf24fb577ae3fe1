import { drawAdvance, offerBoost, unlockBoost } from '../money/boosts';
import { issueGiftCard } from '../money/giftCards';
import { TO_CHECKING, TO_WALLET } from '../money/ledger';
import type { Open } from '../money/open';
import { type Boost, GIFT_CARDS } from '../money/wallet';
import { DAY, HOUR } from '../time';
import { createPerson, type Person } from './person';

const kinds: Boost['kind'][] = [
  ...(['Spends less than Income', 'No Overdraft or NSF', 'No auto-debit failures'] as const),
  ...(['bankfees_boost', 'cashflow_boost', 'debit_boost'] as const),
  ...(['subscription_boost', 'account_boost', 'tax_boost', 'brella_boost'] as const),
];

/**
 * Has unlocked three boosts and missed one, has drawn the first and a part of the second, and is offered one of each
 * kind.
 */
function hasBoosts(state: Open) {
  const { now, funds, wallet, ledger } = state;
  const ago = (days: number): Open => ({ ...state, now: now - days * DAY });
  offerBoost(ago(95), {
    kind: 'bankfees_boost',
    cents: 1000,
    endsAt: now - 50 * DAY,
    streak: { done: 1, of: 3, isBroken: true },
  });
  unlockBoost(ago(70), 'debit_boost', 500);
  unlockBoost(ago(35), 'cashflow_boost', 500);
  unlockBoost(ago(12), 'No Overdraft or NSF', 500);

  const at = now - 10 * DAY;
  const transferId = `${wallet.funds.wallet}-first`;
  drawAdvance(ago(10), 700, { at, transferId });
  const to = wallet.primary!.id;
  ledger.move({ ...TO_CHECKING, from: funds.wallet, to, cents: 700, at, transferId });
  for (const kind of kinds)
    offerBoost(state, {
      kind,
      cents: kind === 'tax_boost' ? 5000 : 500,
      streak: kind === 'Spends less than Income' ? { done: 1, of: 3 } : undefined,
    });
}

/** Bought one gift card of each kind. The failed one was refunded. */
function hasGiftCards({ ledger, funds, wallet, now }: Open) {
  const from = wallet.primary!.id;
  ledger.move({
    ...TO_WALLET,
    from,
    to: funds.wallet,
    cents: 90_00,
    at: now - 9 * DAY,
  });
  const buy = (days: number, cents: number, product: number, kind: Parameters<typeof issueGiftCard>[3]) => {
    const payment = { kind: 'giftCard', from: funds.wallet, to: GIFT_CARDS, name: 'Gift card' } as const;
    const paid = ledger.move({ ...payment, cents, at: now - days * DAY });
    issueGiftCard(ledger, paid, `reward-${product}`, kind);
    return paid;
  };
  buy(8, 25_00, 51, { hasPage: false });
  buy(7, 50_00, 29, { status: 'processed' });
  const { id, cents } = buy(6, 10_00, 95, { status: 'failed', hasPage: false });
  ledger.move({
    kind: 'refund',
    from: GIFT_CARDS,
    to: funds.wallet,
    cents,
    at: now - 5 * DAY,
    name: 'Refund',
    refundOf: id,
  });
  buy(1, 15_00, 12, { status: 'pending', hasPage: false });
}

export const rewardedPeople = (): Person[] => [
  createPerson('Has a boost of each kind to earn, one to use, three past ones and a Powerplay', 'Iris Webb', {
    money: { past: hasBoosts },
    offers: { boost: { text: 'Powerplay is on for an hour', powerPlayEndsAt: Date.now() + HOUR } },
  }),
  createPerson(
    'Bought four gift cards: with a code, with a page, on its way, and one that failed',
    'Petra Lund',
    {
      money: { past: hasGiftCards },
    },
  ),
];
