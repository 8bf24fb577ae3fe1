import { type Context, open } from '../../context';
import { centsOf, dollars } from '../../money/ledger';
import type { Open } from '../../money/open';
import { Refusal } from '../../refusal';
import { dayOf } from '../../time';
import { groupOf, iconOf } from '../wallet/categories';
import { transactionRecord } from '../wallet/transactions';
import { incomeShares, inMonth, limitsOf, projectedCents, type Share, spendShares, sumOf } from './figures';

/** Below this monthly income in cents, or with fewer transactions in two months, the app asks for another bank. */
const MIN_INCOME = 300_00;
const MIN_TRANSACTIONS = 2;

type Code = 'no_transactions' | 'inflow_less_than_threshold' | 'low_outflow';

function missingData(incomes: Share[], spends: Share[], inflow: number): Code | undefined {
  const count = (shares: Share[]) => shares.flatMap(({ entries }) => entries).length;
  if (count(incomes) < MIN_TRANSACTIONS) return 'no_transactions';
  if (inflow < MIN_INCOME) return 'inflow_less_than_threshold';
  return count(spends) < MIN_TRANSACTIONS ? 'low_outflow' : undefined;
}

const entriesOf = (state: Open, shares: Share[], side: 'from' | 'to') =>
  shares
    .flatMap(({ entries }) => entries)
    .sort((a, b) => b.at - a.at)
    .map((entry) => {
      const record = transactionRecord(state, entry, entry[side]);
      const { name } = groupOf(record.transactionCategory);
      return {
        ...record,
        secondaryCategoryLogoId: record.categoryLogoId,
        primaryCategoryLogoId: iconOf(name),
      };
    });

interface Limit {
  secondaryCategoryKey?: string;
  primaryCategoryKey?: string;
  projected: number | string;
}
interface Edited {
  incomeProjections?: { categories?: Limit[] };
  spendProjections?: { categories?: Limit[] };
}

export const projections = {
  getPfmBudgetProjections(_: unknown, context: Context) {
    const state = open(context);
    const { now, detail, person } = state;
    const [incomes, spends] = [incomeShares(state), spendShares(state)];
    const monthly = (shares: Share[]) => shares.reduce((sum, share) => sum + projectedCents(state, share), 0);
    const month = dayOf(now).slice(0, 7);
    const shown = (share: Share) => {
      const isSaved = limitsOf(person).has(share.key);
      const projected = dollars(projectedCents(state, share));
      // The app expects saved limits as text and projections as numbers.
      return {
        amount: sumOf(inMonth(share.entries, month)),
        projected: isSaved ? String(projected) : projected,
      };
    };
    const soFar = (shares: Share[]) =>
      sumOf(
        inMonth(
          shares.flatMap(({ entries }) => entries),
          month,
        ),
      );
    const code = missingData(incomes, spends, monthly(incomes));
    if (!code) detail.pfmDetails = { ...(detail.pfmDetails as object), isOnboarded: true };
    return {
      projectedBudgetInflow: dollars(monthly(incomes)),
      projectedBudgetOutflow: dollars(monthly(spends)),
      inflow_transactions: entriesOf(state, incomes, 'to'),
      outflow_transactions: entriesOf(state, spends, 'from'),
      userAction_flag: !!code,
      userAction_code: code,
      incomeProjections: {
        amount: soFar(incomes),
        categories: incomes.map((share) => ({
          secondaryCategoryKey: share.key,
          secondaryCategoryName: share.name,
          secondaryCategoryLogoId: iconOf(share.name),
          ...shown(share),
        })),
      },
      spendProjections: {
        amount: soFar(spends),
        categories: spends.map((share) => ({
          primaryCategoryKey: share.key,
          primaryCategoryName: share.name,
          primaryCategoryLogoId: iconOf(share.name),
          ...shown(share),
        })),
      },
    };
  },
  /** The app sends the whole budget back with the changed limits. */
  updatePfmBudgetProjections({ input }: { input?: Edited | null }, context: Context) {
    const { person } = open(context);
    const [incomes, spends] = [input?.incomeProjections?.categories, input?.spendProjections?.categories];
    if (!incomes || !spends) throw new Refusal('This budget is not complete.');
    const saved = [...incomes, ...spends].map(({ secondaryCategoryKey, primaryCategoryKey, projected }) => {
      const cents = Number(projected) === 0 ? 0 : centsOf(projected);
      if (cents === undefined) throw new Refusal('Please enter a valid amount.');
      return [secondaryCategoryKey ?? primaryCategoryKey ?? '', cents] as const;
    });
    for (const [key, cents] of saved) limitsOf(person).set(key, cents);
    return { success: true };
  },
  resetPfmSettings(_: unknown, context: Context) {
    const { person, detail } = open(context);
    limitsOf(person).clear();
    detail.pfmDetails = { ...(detail.pfmDetails as object), isOnboarded: false };
    return { success: true };
  },
};
