import type { TadaDocumentNode } from 'gql.tada';
import { useState } from 'react';
import { useGraphQL } from '../../hooks/useGraphQL';
import type { PrimaryAccount } from '../../operations/bankResponses';
import { getDepositoryAccountsQuery, getPrimaryBankAccount } from '../../operations/banks';
import { stores } from '../../stores/stores';
import { isQualifiedSubscriber } from '../../stores/subscription';
import { nameOfAccount } from './names';

interface Accounts {
  getPrimaryBankAccount?: PrimaryAccount | null;
  getDepositoryAccounts?: PrimaryAccount[] | null;
}

/** The bank account for transfers: the backend chooses it for subscribers, other users get their first one. */
export function usePrimaryBankAccount() {
  // Chosen only once: if the user's status changed now, the screen would suddenly show another account.
  const [document] = useState<TadaDocumentNode<Accounts, object>>(() =>
    isQualifiedSubscriber(stores.user.detail) ? getPrimaryBankAccount : getDepositoryAccountsQuery,
  );
  const { data, isLoading, hasFailed, reload } = useGraphQL(document);
  const account = data?.getPrimaryBankAccount ?? data?.getDepositoryAccounts?.[0];
  return {
    loading: isLoading,
    hasFailed,
    reload,
    primaryBankAccountDetails: account,
    bankAccountInfoDisplay: account ? nameOfAccount(account) : '',
    accountSubType: account?.accountSubType ?? '',
    availableBalance: account?.balances?.available,
  };
}
