import { DAY } from '../time';
import type { Entry, Movement } from './ledger';
import { hasAdvance, type Open } from './open';
import { accountOf, type Boost } from './wallet';

const USABLE_DAYS = 30;

type Offer = Pick<Boost, 'kind' | 'cents'> & Partial<Pick<Boost, 'streak' | 'endsAt'>>;

export function offerBoost({ person, wallet, now }: Open, offer: Offer): Boost {
  const id = accountOf(person, `boost-${wallet.boosts.length + 1}`);
  const banks = wallet.connections.map(({ institutionId }) => institutionId);
  const boost: Boost = { ...offer, id, banks, offeredAt: now };
  wallet.boosts.push(boost);
  return boost;
}

function unlock(boost: Boost, at: number) {
  Object.assign(boost, { unlockedAt: at, endsAt: at + USABLE_DAYS * DAY });
}

/**
 * Unlocks the user's boost of this kind, or a new one if none was offered. Each kind is unlocked only once: a second
 * call changes nothing.
 */
export function unlockBoost(state: Open, kind: Boost['kind'], cents: number): void {
  const { boosts } = state.wallet;
  if (boosts.some((boost) => boost.kind === kind && boost.unlockedAt)) return;
  const offered = boosts.find((boost) => boost.kind === kind && !hasEnded(state, boost));
  const boost = offered ?? offerBoost(state, { kind, cents });
  boost.cents = cents;
  unlock(boost, state.now);
}

type FindCompletion = (state: Open, boost: Boost) => number | undefined;

const paidSince = ({ ledger }: Open, accounts: string[], kind: Entry['kind'], since: number) =>
  accounts
    .flatMap((id) => ledger.of(id))
    .filter((entry) => entry.kind === kind && entry.at >= since)
    .map(({ at }) => at);

/**
 * When the user did what a boost rewards; `undefined` if not yet. `unlockBoost` unlocks the kinds that aren't listed.
 */
const doneAt: Partial<Record<Boost['kind'], FindCompletion>> = {
  account_boost: ({ wallet, now }, { banks }) =>
    wallet.connections.some(({ institutionId }) => !banks.includes(institutionId)) ? now : undefined,
  brella_boost: (state, { offeredAt }) =>
    state.ledger.balance(state.funds.advance) === 0
      ? // The last repayment is the one that cleared the balance.
        paidSince(state, [state.funds.advance], 'repayment', offeredAt).at(-1)
      : undefined,
  subscription_boost: (state, { offeredAt }) =>
    paidSince(state, [state.funds.planFees], 'repayment', offeredAt)[0] ??
    paidSince(
      state,
      state.wallet.accounts.map(({ id }) => id),
      'planFee',
      offeredAt,
    )[0],
};

/** Unlocks the boosts whose task the user has completed since they were offered. */
export function settleBoosts(state: Open): void {
  for (const boost of state.wallet.boosts) {
    if (boost.unlockedAt || hasEnded(state, boost)) continue;
    const at = doneAt[boost.kind]?.(state, boost);
    if (at) unlock(boost, at);
  }
}

export const hasEnded = ({ now }: Open, { endsAt }: Boost): boolean => !!endsAt && endsAt <= now;

/** The cents of a boost that the user can still draw. */
export const leftOf = (state: Open, boost: Boost): number =>
  boost.unlockedAt && !hasEnded(state, boost) ? boost.cents + state.ledger.balance(boost.id) : 0;

/** In cents. Boosts are paid out through the cash advance, so users without the advance can't draw them. */
export const boostsLeft = (state: Open): number =>
  hasAdvance(state) ? state.wallet.boosts.reduce((sum, boost) => sum + leftOf(state, boost), 0) : 0;

/** In cents, boosts included. */
export function advanceLeft(state: Open): number {
  const { detail, ledger, funds } = state;
  const unlocked = hasAdvance(state) ? Math.round(Number(detail.unlockedLoanAmount ?? 0) * 100) : 0;
  return Math.max(0, unlocked + ledger.balance(funds.advance)) + boostsLeft(state);
}

/**
 * Draws boosts first, the one that expires next before the others. Only the rest comes from the advance, which has to
 * be repaid.
 */
export function drawAdvance(
  state: Open,
  cents: number,
  movement: Pick<Movement, 'at' | 'transferId'>,
): Entry[] {
  const { ledger, funds, wallet } = state;
  let remaining = cents;
  const draw = (amount: number, from: string, kind: Entry['kind'], name: string) => {
    remaining -= amount;
    return ledger.move({ ...movement, kind, from, to: funds.wallet, cents: amount, name });
  };
  const boosts = boostsLeft(state) ? wallet.boosts.filter((boost) => leftOf(state, boost)) : [];
  const draws = boosts
    .sort((a, b) => a.endsAt! - b.endsAt!)
    .flatMap((boost) =>
      remaining ? draw(Math.min(remaining, leftOf(state, boost)), boost.id, 'reward', 'Kivo boost') : [],
    );
  return remaining ? [...draws, draw(remaining, funds.advance, 'advance', 'Cash advance')] : draws;
}
