import type { TadaDocumentNode } from 'gql.tada';
import { useState } from 'react';
import { useGraphQL } from '../../hooks/useGraphQL';
import type { PrimaryAccount } from '../../operations/moneyAnswers';
import { getDepositoryAccountsQuery, getPrimaryBankAccount } from '../../operations/shared';
import { stores } from '../../stores/stores';
import { isQualifiedSubscriber } from '../../stores/subscription';
import { nameOfAccount } from './names';

interface Accounts {
  getPrimaryBankAccount?: PrimaryAccount | null;
  getDepositoryAccounts?: PrimaryAccount[] | null;
}

/** The bank account that money moves through: the backend's choice for subscribers, the first one for others. */
export function usePrimaryBankAccount() {
  // Chosen once: a standing that changes meanwhile would put another account under the person's eyes.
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
