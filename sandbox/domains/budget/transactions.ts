import { type Context, type Input, open } from '../../context';
import { dollars, transactionIdOf } from '../../money/ledger';
import type { Open } from '../../money/open';
import { paymentOf, paymentsIn } from '../../money/payments';
import { Refusal } from '../../refusal';
import { detailFor, partsOf } from '../payments/views';
import { choices } from '../wallet/categories';
import {
  type AccountEntry,
  entriesIn,
  incomingPayments,
  ownAccounts,
  transactionRecord,
} from '../wallet/transactions';

/** The app uses several ids for a transaction: the ledger entry's, with or without the account. */
function find(state: Open, requestedId: string | undefined): AccountEntry {
  const all = [...entriesIn(state, ownAccounts(state)), ...incomingPayments(state, () => true)];
  const found = all.find(
    ({ entry, id }) => requestedId && [entry.id, transactionIdOf(entry, id)].includes(requestedId),
  );
  if (!found) throw new Refusal('There is no such transaction.');
  return found;
}

function accountInfo({ wallet }: Open, id: string) {
  const account = wallet.accounts.find((one) => one.id === id);
  if (!account) return { bankLogoId: 'kivo', accountName: 'Kivo balance', description: 'Your wallet' };
  const { institutionId, bankName, name, mask } = account;
  return { bankLogoId: institutionId, accountName: bankName, description: `${name} •••• ${mask}` };
}

/**
 * The steps that a wallet transaction has passed. Only card payments are reviewed; everything else completes at once.
 */
function progressOf({ ledger, funds }: Open, { entry }: AccountEntry) {
  const date = new Date(entry.at).toISOString();
  const firstStep = { log: 'Payment made', state: 'success', date };
  if (ledger.isRefunded(entry)) return [firstStep, { log: 'Refunded', state: 'success' }];
  if (entry.to === funds.held) return [firstStep, { log: 'Under review', state: 'inprogress' }];
  return [{ log: 'Completed', state: 'success', date }];
}

function detail(state: Open, accountEntry: AccountEntry) {
  const { entry, id } = accountEntry;
  const { ledger, funds, person } = state;
  const payment = paymentOf(ledger, entry) ?? paymentsIn(ledger).find((one) => one.id === entry.id);
  const record = { ...transactionRecord(state, entry, id), accountInfo: accountInfo(state, id) };
  if (payment) return { ...record, ...detailFor(payment, person) };
  if (id !== funds.wallet && id !== funds.held)
    return { ...record, source: 'bank', note: entry.note, progress: [] };
  const draws = ledger
    .of(funds.wallet)
    .filter(
      ({ kind, transferId }) =>
        ['advance', 'reward'].includes(kind) && transferId && transferId === entry.transferId,
    );
  return {
    ...record,
    source: 'kivo',
    note: entry.note,
    progress: progressOf(state, accountEntry),
    amountBreakdown:
      entry.from === funds.wallet ? partsOf(entry.cents, draws) : { walletAmount: dollars(entry.cents) },
  };
}

export const transactions = {
  getTransactionById(
    { input }: Input<{ transactionId: string; sourceTransactionId: string }>,
    context: Context,
  ) {
    const state = open(context);
    return detail(state, find(state, input?.sourceTransactionId ?? input?.transactionId));
  },
  getPfmCategories: () => choices,
  updateTransaction({ input }: Input<{ _id: string; userDefinedCategory: string }>, context: Context) {
    const state = open(context);
    const { entry, id } = find(state, input?._id);
    const categoryId = input?.userDefinedCategory;
    const choice = choices.find(({ _id }) => _id === categoryId);
    if (categoryId && !choice) throw new Refusal('There is no such category.');
    if (choice) state.wallet.categories.set(entry.id, choice.name);
    return transactionRecord(state, entry, id);
  },
};
