import { type Context, open } from '../../context';
import { owed } from '../../money/dues';
import { dollars } from '../../money/ledger';
import { unlink } from '../../money/links';
import type { Open } from '../../money/open';
import type { BankAccount } from '../../money/wallet';
import { Refusal } from '../../refusal';
import { cardRecord } from './cards';

export function accountRecord({ wallet, ledger, now }: Open, account: BankAccount) {
  const { id, institutionId, bankName, name, mask, subtype } = account;
  const card = wallet.cards.find(({ accountId }) => accountId === id);
  const amount = dollars(ledger.balance(id));
  return {
    _id: id,
    sourceAccountId: id,
    institutionId,
    imageId: institutionId,
    bankName,
    mask,
    name,
    accountName: name,
    officialName: name,
    type: 'depository',
    subType: subtype,
    accountType: 'depository',
    accountSubType: subtype,
    balances: { available: amount, current: amount, iso_currency_code: 'USD' },
    isVerified: true,
    isPrimary: account === wallet.primary,
    updatedAt: new Date(now).toISOString(),
    removable: true,
    instantTransfer: card?.status === 'verified',
    cardLinkStatus: card?.status,
    linkedCards: wallet.cards.filter(({ accountId }) => accountId === id).map(cardRecord),
  };
}

const accountRecords = (_: unknown, context: Context) => {
  const state = open(context);
  return state.wallet.accounts.map((account) => accountRecord(state, account));
};
/**
 * Debit cards and payments need a checking account. The primary one comes first, because the app uses the first account
 * where the user doesn't choose one.
 */
const checkingAccounts = (_: unknown, context: Context) =>
  accountRecords(_, context)
    .filter(({ accountSubType }) => accountSubType === 'checking')
    .sort((a, b) => Number(b.isPrimary) - Number(a.isPrimary));

export const accounts = {
  getAccounts: accountRecords,
  getDepositoryAccounts: checkingAccounts,
  getAuthorizedAccounts: checkingAccounts,
  getPrimaryBankAccount: (_: unknown, context: Context) => checkingAccounts(_, context)[0] ?? null,

  removeAccount({ accountIds }: { accountIds?: string[] }, context: Context) {
    const state = open(context);
    const { wallet } = state;
    const ids = accountIds ?? [];
    if (!wallet.accounts.some(({ id }) => ids.includes(id))) throw new Refusal('This account is not linked.');
    if (owed(state) > 0)
      throw new Refusal('Please clear your dues before you unlink an account.', 'DUES_PENDING');
    unlink(state, ids);
    return { deleted: true };
  },
};
