import { type Entry, total } from '../wallet/ledger';
import type { Open } from '../wallet/open';
import { DAY, WORLD } from '../wallet/wallet';

/** What a month has to bring in for the cash advance, in cents. */
export const NEEDED = 100_000;

const isOwn = ({ wallet }: Open, id: string) => wallet.accounts.some((account) => account.id === id);

/** Money that others paid into the linked accounts, apart from loans and transfers. */
export const paidIn = (state: Open): Entry[] =>
  state.wallet.ledger.entries.filter(
    ({ from, to, category }) =>
      from === WORLD && isOwn(state, to) && !['Loan', 'Transfer'].includes(category),
  );
export const spent = (state: Open): Entry[] =>
  state.wallet.ledger.entries.filter(({ from, to }) => isOwn(state, from) && to === WORLD);

/** Payments of those whom the person named; until then, what looks like a pay. */
export function income(state: Open): Entry[] {
  const named = state.wallet.reviews.get('income');
  return paidIn(state).filter(({ name, category }) => (named ? named.has(name) : category === 'Income'));
}

/** Cents a month, over the last two. */
export const monthlyIncome = (state: Open): number =>
  total(income(state).filter(({ at }) => at > state.now - 60 * DAY)) / 2;
