import { DAY } from '../time';
import type { Entry, Movement } from './ledger';
import { hasAdvance, type Open } from './open';
import { accountOf, type Boost } from './wallet';

/** An unlocked boost can be drawn for so long. */
const USABLE_DAYS = 30;

type Offer = Pick<Boost, 'kind' | 'cents'> & Partial<Pick<Boost, 'streak' | 'endsAt'>>;

/** Offers a boost, locked until the person has done what it asks for. */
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
 * Unlocks the boost of a kind, with this amount, also for somebody who was offered none. There is one for each thing
 * done: a second call changes nothing.
 */
export function unlockBoost(state: Open, kind: Boost['kind'], cents: number): void {
  const { boosts } = state.wallet;
  if (boosts.some((boost) => boost.kind === kind && boost.unlockedAt)) return;
  const offered = boosts.find((boost) => boost.kind === kind && !hasEnded(state, boost));
  const boost = offered ?? offerBoost(state, { kind, cents });
  boost.cents = cents;
  unlock(boost, state.now);
}

type Past = (state: Open, boost: Boost) => number | undefined;

const paidSince = ({ ledger }: Open, accounts: string[], kind: Entry['kind'], since: number) =>
  accounts
    .flatMap((id) => ledger.of(id))
    .filter((entry) => entry.kind === kind && entry.at >= since)
    .map(({ at }) => at);

/** When somebody did what a boost asks for. What isn't named here, other rules see. */
const doneAt: Partial<Record<Boost['kind'], Past>> = {
  account_boost: ({ wallet, now }, { banks }) =>
    wallet.connections.some(({ institutionId }) => !banks.includes(institutionId)) ? now : undefined,
  brella_boost: (state, { offeredAt }) =>
    state.ledger.balance(state.funds.advance) === 0
      ? // The last of several payments ended it.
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

/** Unlocks what the person has earned until now. */
export function settleBoosts(state: Open): void {
  for (const boost of state.wallet.boosts) {
    if (boost.unlockedAt || hasEnded(state, boost)) continue;
    const at = doneAt[boost.kind]?.(state, boost);
    if (at) unlock(boost, at);
  }
}

export const hasEnded = ({ now }: Open, { endsAt }: Boost): boolean => !!endsAt && endsAt <= now;

/** What can still be drawn of a boost. */
export const leftOf = (state: Open, boost: Boost): number =>
  boost.unlockedAt && !hasEnded(state, boost) ? boost.cents + state.ledger.balance(boost.id) : 0;

/** All boosts together; they are drawn through the advance, so nobody has the ones without the other. */
export const boostsLeft = (state: Open): number =>
  hasAdvance(state) ? state.wallet.boosts.reduce((sum, boost) => sum + leftOf(state, boost), 0) : 0;

/** What is left of the advance that the person may draw, boosts included. */
export function advanceLeft(state: Open): number {
  const { detail, ledger, funds } = state;
  const unlocked = hasAdvance(state) ? Math.round(Number(detail.unlockedLoanAmount ?? 0) * 100) : 0;
  return Math.max(0, unlocked + ledger.balance(funds.advance)) + boostsLeft(state);
}

/** Draws into the wallet: boosts first, the one that ends next before the others, then what is owed afterwards. */
export function drawAdvance(
  state: Open,
  cents: number,
  movement: Pick<Movement, 'at' | 'transferId'>,
): Entry[] {
  const { ledger, funds, wallet } = state;
  let missing = cents;
  const draw = (part: number, from: string, kind: Entry['kind'], name: string) => {
    missing -= part;
    return ledger.move({ ...movement, kind, from, to: funds.wallet, cents: part, name });
  };
  const boosts = boostsLeft(state) ? wallet.boosts.filter((boost) => leftOf(state, boost)) : [];
  const draws = boosts
    .sort((a, b) => a.endsAt! - b.endsAt!)
    .flatMap((boost) =>
      missing ? draw(Math.min(missing, leftOf(state, boost)), boost.id, 'reward', 'Kivo boost') : [],
    );
  return missing ? [...draws, draw(missing, funds.advance, 'advance', 'Cash advance')] : draws;
}
