import type { Context, Input } from '../../context';
import { dollars, type Entry } from './ledger';
import { type Open, open } from './open';
import { HELD, WALLET, WORLD } from './wallet';

interface Search {
  search: string | null;
  skip: number;
  limit: number;
  accountIds: string[];
  source: string;
}

const PAGE = 100;

/** A payment that was given back. */
export const isRefunded = ({ wallet }: Open, { id }: Entry): boolean =>
  wallet.ledger.entries.some(({ refundOf }) => refundOf === id);

function statusOf(state: Open, entry: Entry) {
  if (isRefunded(state, entry)) return { pending: false, txnStatus: 'refunded', txnStatusLog: 'Refunded' };
  if (entry.to === HELD) return { pending: true, txnStatus: 'inReview', txnStatusLog: 'In review' };
  return { pending: false, txnStatus: 'processed', txnStatusLog: 'success' };
}

const fileName = (name: string) => name.toLowerCase().replace(/\W+/g, '-');

/** A movement of money as the account with this id saw it. */
export function transactionRecord(state: Open, entry: Entry, id: string) {
  const isIn = id === entry.to;
  const isMerchant = [entry.from, entry.to].includes(WORLD);
  return {
    // Money that moves between two accounts of a person shows in both.
    _id: `${entry.id}-${id}`,
    userId: state.detail.userId,
    amount: dollars(isIn ? entry.cents : -entry.cents),
    date: new Date(entry.at).toISOString(),
    transactionCategory: entry.category,
    sourceCategories: [entry.category],
    categoryLogoId: fileName(entry.category),
    merchantLogoId: isMerchant ? fileName(entry.name) : undefined,
    transactionType: isIn ? 'credit' : 'debit',
    institutionId: state.wallet.accounts.find((account) => account.id === id)?.institutionId,
    ...{ name: entry.name, merchantName: entry.name, notes: entry.note },
    ...{ sourceAccountId: id, sourceTransactionId: entry.id, currencyCode: 'USD' },
    isRecurring: !!entry.isRecurring,
    ...statusOf(state, entry),
  };
}

export const transactions = {
  getTransactions({ input }: Input<Search>, context: Context) {
    const state = open(context);
    const { search, skip, limit, accountIds, source } = input ?? {};
    const { accounts, ledger } = state.wallet;
    const own = [WALLET, HELD, ...(source === 'Kivo' ? [] : accounts.map(({ id }) => id))];
    const shown = accountIds?.length ? own.filter((id) => accountIds.includes(id)) : own;
    const text = search?.toLowerCase() ?? '';
    const first = Math.max(0, skip ?? 0);
    return ledger.entries
      .flatMap((entry) =>
        [entry.from, entry.to].filter((id) => shown.includes(id)).map((id) => ({ entry, id })),
      )
      .filter(({ entry }) => entry.name.toLowerCase().includes(text))
      .sort((a, b) => b.entry.at - a.entry.at)
      .slice(first, first + Math.min(PAGE, Math.max(0, limit ?? PAGE)))
      .map(({ entry, id }) => transactionRecord(state, entry, id));
  },
};
