import { dollars } from '../../money/ledger';
import type { Open } from '../../money/open';
import { billRecord, daysAfter, tilesOf } from '../budget/ahead';
import { expected } from '../budget/figures';

/** The balance and the expected transactions of the next days, for one account or for all of them. */
export function daysAhead(state: Open, refDate: string, account?: string) {
  const { accounts } = state.wallet;
  const accountsShown = account ? accounts.filter(({ id }) => id === account) : accounts;
  const ids = accountsShown.map(({ id }) => id);
  const upcoming = expected(state).filter((one) => ids.includes(one.account));
  const [first] = accountsShown;
  return {
    accountBalance: {
      accountInfoText:
        accountsShown.length === 1 ? `${first!.name} ${first!.mask}` : 'All your accounts together',
      currentBalance: dollars(ids.reduce((sum, id) => sum + state.ledger.balance(id), 0)),
    },
    upcomingTransactions: tilesOf(state, upcoming, ids, daysAfter(refDate)).map(
      ({ date, logoId, projectedBalance }) => ({
        date,
        projectionLogoId: logoId,
        projectedBalance,
        recurrentTransactions: upcoming
          .filter((one) => one.date === date)
          .map((one) => billRecord(state, one)),
      }),
    ),
  };
}
