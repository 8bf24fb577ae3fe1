import { type Context, type Input, open } from '../../context';
import { dollars } from '../../money/ledger';
import { Refusal } from '../../refusal';
import { iconOf, incomeColors } from '../wallet/categories';
import { billRecord, daysAfter, overdraftCardOf, tilesOf } from './ahead';
import { expected, incomeShares, inMonth, projectedCents, type Share, spendShares, sumOf } from './figures';
import { recordsOf, spendCategoriesOf } from './records';

export const home = {
  getPfmHome({ input }: Input<{ refDate: string }>, context: Context) {
    const state = open(context);
    const { refDate = '' } = input ?? {};
    if (!/^\d{4}-\d\d-\d\d$/.test(refDate)) throw new Refusal('Please name the day.');
    const { wallet, ledger } = state;
    const upcoming = expected(state);
    const days = daysAfter(refDate);
    const balances = wallet.accounts.map(({ id, name, mask, institutionId }) => ({
      sourceAccountId: id,
      accountName: name,
      mask,
      institutionId,
      currentBalance: dollars(ledger.balance(id)),
    }));
    const ids = wallet.accounts.map(({ id }) => id);
    return {
      balanceProjections: {
        overall: tilesOf(state, upcoming, ids, days),
        ...Object.fromEntries(
          balances.map(({ sourceAccountId, accountName, mask, institutionId }) => [
            sourceAccountId,
            tilesOf(state, upcoming, [sourceAccountId], days).map((tile) => ({
              ...tile,
              accountName,
              mask,
              institutionId,
              ...(tile.projectedBalance < 0 && {
                isOverDraftLikely: true,
                showPrimaryCard: true,
                primaryCardId: overdraftCardOf(sourceAccountId),
              }),
            })),
          ]),
        ),
      },
      lastBalanceUpdate: {
        totalCurrentBalance: dollars(ids.reduce((sum, id) => sum + ledger.balance(id), 0)),
        accountBalances: balances,
      },
      upcomingSpends: {
        spends: upcoming
          .filter(({ cents, date }) => cents < 0 && date >= refDate)
          .map((bill) => billRecord(state, bill)),
      },
    };
  },

  getAllCategories({ input }: Input<{ refDate: string; isBudgetCategory: boolean }>, context: Context) {
    const state = open(context);
    const { refDate = '' } = input ?? {};
    if (!/^\d{4}-\d\d$/.test(refDate)) throw new Refusal('Please name the month.');
    const thisMonth = (share: Share) => ({ ...share, entries: inMonth(share.entries, refDate) });
    const [incomes, spends] = [incomeShares(state), spendShares(state)];
    const projectedOf = (shares: Share[]) =>
      dollars(shares.reduce((sum, share) => sum + projectedCents(state, share), 0));
    const soFar = (shares: Share[]) => sumOf(shares.flatMap((share) => thisMonth(share).entries));
    return {
      year: Number(refDate.slice(0, 4)),
      month: Number(refDate.slice(5)),
      categories: spendCategoriesOf(state, refDate),
      inflowCategories: incomes.map((share, index) => ({
        customInflowCategory: share.name,
        customInflowLogoId: iconOf(share.name),
        amount: sumOf(thisMonth(share).entries),
        projected: dollars(projectedCents(state, share)),
        primaryColor: incomeColors[index],
        transactions: recordsOf(state, thisMonth(share)),
      })),
      inflows: [{ amount: projectedOf(incomes) }, { amount: soFar(incomes) }],
      totalOutflow: soFar(spends),
      totalProjected: projectedOf(spends),
    };
  },
};
