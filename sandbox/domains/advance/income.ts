import { type Entry, total } from '../../money/ledger';
import type { Open } from '../../money/open';
import { WORLD } from '../../money/wallet';
import { DAY } from '../../time';

/** The monthly income that the cash advance requires, in cents. */
export const REQUIRED_INCOME = 100_000;

/** Transactions of the linked accounts, without transfers between the user's accounts. */
export const bankEntries = ({ wallet, ledger }: Open): Entry[] =>
  wallet.accounts.flatMap(({ id }) => ledger.of(id).filter(({ kind }) => kind === 'bank'));

/** Money received from others, without loans and transfers. */
export const paidIn = (state: Open): Entry[] =>
  bankEntries(state).filter(
    ({ from, category }) => from === WORLD && !['Loan', 'Transfer'].includes(category),
  );
export const spent = (state: Open): Entry[] => bankEntries(state).filter(({ to }) => to === WORLD);

/** Payments from the payers that the user marked as income. Until the user has done that, the category decides. */
export function income(state: Open): Entry[] {
  const payers = state.wallet.reviews.get('income');
  return paidIn(state).filter(({ name, category }) => (payers ? payers.has(name) : category === 'Income'));
}

/** The average of the last two months, in cents. */
export const monthlyIncome = (state: Open): number =>
  total(income(state).filter(({ at }) => at > state.now - 60 * DAY)) / 2;
