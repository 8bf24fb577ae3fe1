import { type Context, type Input, open } from '../../context';
import { dollars, type Entry } from '../../money/ledger';
import type { Open } from '../../money/open';
import { fullName, type Payment, paymentOf, paymentsIn } from '../../money/payments';
import { momentOf } from '../../time';
import { statusFor } from '../payments/views';

interface Search {
  search: string | null;
  skip: number;
  limit: number;
  accountIds: string[];
  source: string;
}

const PAGE = 100;

function statusOf({ ledger, funds, person }: Open, entry: Entry) {
  const payment = paymentOf(ledger, entry);
  if (payment) return statusFor(payment, person);
  if (ledger.isRefunded(entry)) return { pending: false, txnStatus: 'refunded', txnStatusLog: 'Refunded' };
  if (entry.to === funds.held) return { pending: true, txnStatus: 'inReview', txnStatusLog: 'Under review' };
  return { pending: false, txnStatus: 'processed', txnStatusLog: 'success' };
}

const fileName = (name: string) => name.toLowerCase().replace(/\W+/g, '-');

/** What a movement is called on the side of this account. */
const nameFor = (id: string, { to, name, nameForReceiver }: Entry) => (id === to && nameForReceiver) || name;

/** What a movement was for, as the person sees it. */
export const categoryOf = ({ wallet }: Open, { id, category }: Entry): string =>
  wallet.categories.get(id) ?? category;

/** A movement of money as the account with this id saw it. */
export function transactionRecord(state: Open, entry: Entry, id: string) {
  const isIn = id === entry.to;
  const name = nameFor(id, entry);
  const category = categoryOf(state, entry);
  return {
    // Money that moves between two accounts of a person shows in both.
    _id: `${entry.id}-${id}`,
    userId: state.detail.userId,
    amount: dollars(isIn ? entry.cents : -entry.cents),
    date: momentOf(entry.at),
    transactionCategory: category,
    sourceCategories: [category],
    categoryLogoId: fileName(category),
    merchantLogoId: entry.kind === 'bank' ? fileName(name) : undefined,
    letterLogoId: entry.kind === 'payment' ? name.charAt(0).toUpperCase() : undefined,
    transactionType: isIn ? 'credit' : 'debit',
    institutionId: state.wallet.accounts.find((account) => account.id === id)?.institutionId,
    name,
    merchantName: name,
    notes: entry.note,
    sourceAccountId: id,
    sourceTransactionId: entry.id,
    currencyCode: 'USD',
    isRecurring: !!entry.isRecurring,
    ...statusOf(state, entry),
  };
}

/** A movement with the account of the person that saw it. */
export interface Seen {
  entry: Entry;
  id: string;
}

/** All that moved in some of the person's accounts. */
export const seenIn = ({ ledger }: Open, accounts: string[]): Seen[] =>
  accounts.flatMap((id) => ledger.of(id).map((entry) => ({ entry, id })));

/** Money that somebody has sent the person and that hasn't arrived: there is no movement of it here. */
export const announced = ({ ledger, person, funds }: Open, isShown: (payment: Payment) => boolean): Seen[] =>
  paymentsIn(ledger)
    .filter((payment) => payment.receiver === person && payment.state !== 'arrived' && isShown(payment))
    .map((payment) => {
      const { out, id, sender } = payment;
      return { entry: { ...out, id, to: funds.wallet, name: fullName(sender) }, id: funds.wallet };
    });

export const ownAccounts = ({ wallet, funds }: Open): string[] => [
  ...wallet.accounts.map(({ id }) => id),
  funds.wallet,
  funds.held,
];

export const transactions = {
  getTransactions({ input }: Input<Search>, context: Context) {
    const state = open(context);
    const { search, skip, limit, accountIds, source } = input ?? {};
    const { funds } = state;
    const own = source === 'Kivo' ? [funds.wallet, funds.held] : ownAccounts(state);
    const shown = accountIds?.length ? own.filter((id) => accountIds.includes(id)) : own;
    const asked = announced(state, (payment) => payment.state === 'waiting' && !!payment.requests.length);
    const text = search?.toLowerCase() ?? '';
    const first = Math.max(0, skip ?? 0);
    return [...seenIn(state, shown), ...asked.filter(({ id }) => shown.includes(id))]
      .filter(({ entry, id }) => nameFor(id, entry).toLowerCase().includes(text))
      .sort((a, b) => b.entry.at - a.entry.at || b.entry.number - a.entry.number)
      .slice(first, first + Math.min(PAGE, Math.max(0, limit ?? PAGE)))
      .map(({ entry, id }) => transactionRecord(state, entry, id));
  },
};
