import { type Entry, total } from '../../money/ledger';
import type { Open } from '../../money/open';
import { WORLD } from '../../money/wallet';
import { DAY } from '../../time';

/** What a month has to bring in for the cash advance, in cents. */
export const NEEDED = 100_000;

/** What the linked accounts have seen, apart from movements between people's own accounts. */
export const bankEntries = ({ wallet, ledger }: Open): Entry[] =>
  wallet.accounts.flatMap(({ id }) => ledger.of(id).filter(({ kind }) => kind === 'bank'));

/** Money that others paid into the linked accounts, apart from loans and transfers. */
export const paidIn = (state: Open): Entry[] =>
  bankEntries(state).filter(
    ({ from, category }) => from === WORLD && !['Loan', 'Transfer'].includes(category),
  );
export const spent = (state: Open): Entry[] => bankEntries(state).filter(({ to }) => to === WORLD);

/** Payments of those whom the person named; until then, what looks like a pay. */
export function income(state: Open): Entry[] {
  const named = state.wallet.reviews.get('income');
  return paidIn(state).filter(({ name, category }) => (named ? named.has(name) : category === 'Income'));
}

/** Cents a month, over the last two. */
export const monthlyIncome = (state: Open): number =>
  total(income(state).filter(({ at }) => at > state.now - 60 * DAY)) / 2;
