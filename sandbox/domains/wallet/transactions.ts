import { type Context, type Input, open } from '../../context';
import { dollars, type Entry, transactionIdOf } from '../../money/ledger';
import type { Open } from '../../money/open';
import { fullName, type Payment, paymentOf, paymentsIn } from '../../money/payments';
import { momentOf } from '../../time';
import { statusFor } from '../payments/views';
import { fileOf, iconOf } from './categories';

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

/** The name of a transaction in this account. Sender and receiver can see different names. */
export const nameFor = (id: string, { to, name, nameForReceiver }: Entry) =>
  (id === to && nameForReceiver) || name;

/** The category that the user has chosen, or else the original one. */
export const categoryOf = ({ wallet }: Open, { id, category }: Entry): string =>
  wallet.categories.get(id) ?? category;

/** A ledger entry in the format of the app, from the point of view of the account with this id. */
export function transactionRecord(state: Open, entry: Entry, id: string) {
  const isIn = id === entry.to;
  const name = nameFor(id, entry);
  const category = categoryOf(state, entry);
  return {
    _id: transactionIdOf(entry, id),
    userId: state.detail.userId,
    amount: dollars(isIn ? entry.cents : -entry.cents),
    date: momentOf(entry.at),
    transactionCategory: category,
    sourceCategories: [category],
    categoryLogoId: iconOf(category),
    merchantLogoId: entry.kind === 'bank' ? fileOf(name) : undefined,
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

/** A ledger entry and the user's account in which it appears. */
export interface AccountEntry {
  entry: Entry;
  id: string;
}

export const entriesIn = ({ ledger }: Open, accounts: string[]): AccountEntry[] =>
  accounts.flatMap((id) => ledger.of(id).map((entry) => ({ entry, id })));

/**
 * Payments to the user that haven't arrived. They aren't in the user's wallet yet, so they are created from the
 * sender's entry.
 */
export const incomingPayments = (
  { ledger, person, funds }: Open,
  isShown: (payment: Payment) => boolean,
): AccountEntry[] =>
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
    const allAccounts = source === 'Kivo' ? [funds.wallet, funds.held] : ownAccounts(state);
    const shownAccounts = accountIds?.length
      ? allAccounts.filter((id) => accountIds.includes(id))
      : allAccounts;
    const requested = incomingPayments(
      state,
      (payment) => payment.state === 'waiting' && !!payment.requests.length,
    );
    const text = search?.toLowerCase() ?? '';
    const first = Math.max(0, skip ?? 0);
    return [...entriesIn(state, shownAccounts), ...requested.filter(({ id }) => shownAccounts.includes(id))]
      .filter(({ entry, id }) => nameFor(id, entry).toLowerCase().includes(text))
      .sort((a, b) => b.entry.at - a.entry.at || b.entry.number - a.entry.number)
      .slice(first, first + Math.min(PAGE, Math.max(0, limit ?? PAGE)))
      .map(({ entry, id }) => transactionRecord(state, entry, id));
  },
};
