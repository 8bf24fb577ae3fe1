import { type Context, type Input, open } from '../../context';

import { Refusal } from '../../refusal';
import { billRecord, daysAfter, tilesOf } from '../budget/ahead';
import { expected } from '../budget/figures';
import { insightsOf, overdraftsOf } from './cards';

interface Page {
  skip: number;
  limit: number;
}

function pageOf<T>(all: T[], input?: Partial<Page> | null): T[] {
  const first = Math.max(0, input?.skip ?? 0);
  return all.slice(first, first + (input?.limit ?? 5));
}

export const feed = {
  getPrimaryCards({ input }: Input<Page & { cardId: string }>, context: Context) {
    const state = open(context);
    const cards = [...overdraftsOf(state), ...insightsOf(state)];
    return input?.cardId ? cards.filter(({ _id }) => _id === input.cardId) : pageOf(cards, input);
  },
  getPfmInsights: ({ input }: Input<Page>, context: Context) => pageOf(insightsOf(open(context)), input),

  getSecondaryCardImpact({ input }: Input<{ refDate: string; sourceAccountId: string }>, context: Context) {
    const state = open(context);
    const { refDate = '', sourceAccountId } = input ?? {};
    if (!/^\d{4}-\d\d-\d\d$/.test(refDate)) throw new Refusal('Please name the day.');
    const ids = state.wallet.accounts.map(({ id }) => id);
    const shown = sourceAccountId ? ids.filter((id) => id === sourceAccountId) : ids;
    const coming = expected(state).filter(({ account }) => shown.includes(account));
    return {
      upcomingTransactions: tilesOf(state, coming, shown, daysAfter(refDate)).map(
        ({ date, logoId, projectedBalance }) => ({
          ...{ date, projectionLogoId: logoId, projectedBalance },
          recurrentTransactions: coming
            .filter((one) => one.date === date)
            .map((one) => billRecord(state, one)),
        }),
      ),
    };
  },
};
