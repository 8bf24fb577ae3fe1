import type { Context, Input } from '../../context';
import { dollars, type Entry } from '../../money/ledger';
import { type Open, open } from '../../money/open';

interface Search {
  search: string | null;
  skip: number;
  limit: number;
  accountIds: string[];
  source: string;
}

const PAGE = 100;

function statusOf({ ledger, funds }: Open, entry: Entry) {
  if (ledger.isRefunded(entry)) return { pending: false, txnStatus: 'refunded', txnStatusLog: 'Refunded' };
  if (entry.to === funds.held) return { pending: true, txnStatus: 'inReview', txnStatusLog: 'In review' };
  return { pending: false, txnStatus: 'processed', txnStatusLog: 'success' };
}

const fileName = (name: string) => name.toLowerCase().replace(/\W+/g, '-');

/** What a movement is called on the side of this account. */
const nameFor = (id: string, { to, name, nameForReceiver }: Entry) => (id === to && nameForReceiver) || name;

/** A movement of money as the account with this id saw it. */
export function transactionRecord(state: Open, entry: Entry, id: string) {
  const isIn = id === entry.to;
  const name = nameFor(id, entry);
  return {
    // Money that moves between two accounts of a person shows in both.
    _id: `${entry.id}-${id}`,
    userId: state.detail.userId,
    amount: dollars(isIn ? entry.cents : -entry.cents),
    date: new Date(entry.at).toISOString(),
    transactionCategory: entry.category,
    sourceCategories: [entry.category],
    categoryLogoId: fileName(entry.category),
    merchantLogoId: entry.kind === 'bank' ? fileName(name) : undefined,
    transactionType: isIn ? 'credit' : 'debit',
    institutionId: state.wallet.accounts.find((account) => account.id === id)?.institutionId,
    ...{ name, merchantName: name, notes: entry.note },
    ...{ sourceAccountId: id, sourceTransactionId: entry.id, currencyCode: 'USD' },
    isRecurring: !!entry.isRecurring,
    ...statusOf(state, entry),
  };
}

export const transactions = {
  getTransactions({ input }: Input<Search>, context: Context) {
    const state = open(context);
    const { search, skip, limit, accountIds, source } = input ?? {};
    const { funds, wallet, ledger } = state;
    const own = [...(source === 'Kivo' ? [] : wallet.accounts.map(({ id }) => id)), funds.wallet, funds.held];
    const shown = accountIds?.length ? own.filter((id) => accountIds.includes(id)) : own;
    const text = search?.toLowerCase() ?? '';
    const first = Math.max(0, skip ?? 0);
    return shown
      .flatMap((id) => ledger.of(id).map((entry) => ({ entry, id })))
      .filter(({ entry, id }) => nameFor(id, entry).toLowerCase().includes(text))
      .sort((a, b) => b.entry.at - a.entry.at || b.entry.number - a.entry.number)
      .slice(first, first + Math.min(PAGE, Math.max(0, limit ?? PAGE)))
      .map(({ entry, id }) => transactionRecord(state, entry, id));
  },
};
