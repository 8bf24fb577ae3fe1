import { dollars } from '../../money/ledger';
import type { Open } from '../../money/open';
import { billRecord, daysAfter, tilesOf } from '../budget/ahead';
import { expected } from '../budget/figures';

/** What one account will hold in the coming days, or all of them together, and why. */
export function daysAhead(state: Open, refDate: string, account?: string) {
  const { accounts } = state.wallet;
  const shown = account ? accounts.filter(({ id }) => id === account) : accounts;
  const ids = shown.map(({ id }) => id);
  const coming = expected(state).filter((one) => ids.includes(one.account));
  const [only] = shown;
  return {
    accountBalance: {
      accountInfoText: shown.length === 1 ? `${only!.name} ${only!.mask}` : 'All your accounts together',
      currentBalance: dollars(ids.reduce((sum, id) => sum + state.ledger.balance(id), 0)),
    },
    upcomingTransactions: tilesOf(state, coming, ids, daysAfter(refDate)).map(
      ({ date, logoId, projectedBalance }) => ({
        date,
        projectionLogoId: logoId,
        projectedBalance,
        recurrentTransactions: coming.filter((one) => one.date === date).map((one) => billRecord(state, one)),
      }),
    ),
  };
}
