import type { Context } from '../../context';
import { owed } from '../../money/dues';
import { dollars } from '../../money/ledger';
import { unlink } from '../../money/links';
import { type Open, open } from '../../money/open';
import type { BankAccount } from '../../money/wallet';
import { Refusal } from '../../refusal';
import { cardRecord } from './cards';

export function accountRecord({ wallet, ledger }: Open, account: BankAccount) {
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
    isPrimary: account === wallet.accounts[0],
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

export const accounts = {
  getAccounts: accountRecords,
  getDepositoryAccounts: accountRecords,
  getAuthorizedAccounts: accountRecords,
  getPrimaryBankAccount: (_: unknown, context: Context) => accountRecords(_, context)[0] ?? null,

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
