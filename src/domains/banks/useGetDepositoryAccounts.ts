import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useState } from 'react';
import { useGraphQLFetch } from '../../hooks/useGraphQLFetch';
import type { ResultOf } from '../../operations/graphql';
import { getDepositoryAccountsQuery } from '../../operations/shared';

export type DepositoryAccount = NonNullable<
  ResultOf<typeof getDepositoryAccountsQuery>['getDepositoryAccounts']
>[number];

/** The linked checking accounts, fresh each time the screen comes into view. Old values stay until new ones come. */
export function useGetDepositoryAccounts() {
  const fetch = useGraphQLFetch();
  const [loading, setLoading] = useState(true);
  const [depositoryAccounts, setDepositoryAccounts] = useState<DepositoryAccount[]>();

  useFocusEffect(
    useCallback(() => {
      fetch(getDepositoryAccountsQuery).then((answer) => {
        if (answer && !answer.isError) setDepositoryAccounts(answer.data?.getDepositoryAccounts ?? []);
        setLoading(false);
      });
    }, [fetch]),
  );

  const depositoryAccount = depositoryAccounts?.[0];
  return {
    loading,
    depositoryAccount,
    depositoryAccounts,
    bankAccountInfoDisplay: depositoryAccount && `${depositoryAccount.accountName} ${depositoryAccount.mask}`,
    accountSubType: depositoryAccount?.accountSubType,
    availableBalance: depositoryAccounts ? depositoryAccount?.balances?.available : 0,
  };
}
