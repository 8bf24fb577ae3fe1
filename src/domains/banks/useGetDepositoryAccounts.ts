import { useGraphQLInFront } from '../../hooks/useGraphQL';
import { getDepositoryAccountsQuery } from '../../operations/banks';
import type { ResultOf } from '../../operations/graphql';
import { nameOfAccount } from './names';

export type DepositoryAccount = NonNullable<
  ResultOf<typeof getDepositoryAccountsQuery>['getDepositoryAccounts']
>[number];

/** The linked checking accounts. They reload when the screen comes to the front, and the old ones stay until then. */
export function useGetDepositoryAccounts() {
  const { data, isLoading, hasFailed, reload } = useGraphQLInFront(getDepositoryAccountsQuery);
  const depositoryAccounts = data && (data.getDepositoryAccounts ?? []);
  const depositoryAccount = depositoryAccounts?.[0];
  return {
    loading: isLoading,
    hasFailed,
    reload,
    depositoryAccount,
    depositoryAccounts,
    bankAccountInfoDisplay: depositoryAccount && nameOfAccount(depositoryAccount),
    accountSubType: depositoryAccount?.accountSubType,
    availableBalance: depositoryAccount?.balances?.available,
  };
}
