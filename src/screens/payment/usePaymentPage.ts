import { useEffect } from 'react';
import { getEnvironmentVariables } from '../../api/getEnvironmentVariables';
import type { GraphQLFetchResult } from '../../api/graphQLFetcher';
import { useUserData } from '../../domains/user/useUserData';
import { useLoad } from '../../hooks/useLoad';
import { stores } from '../../stores/stores';

/** The address is loaded when the app starts. It is missing if there was no connection. */
async function loadRoot(): Promise<GraphQLFetchResult<string>> {
  const { secureEnv } = stores;
  if (!secureEnv.envs?.OTHER_PAYMENT_URL) {
    const envs = await getEnvironmentVariables();
    if (envs) secureEnv.set(envs);
  }
  const root = secureEnv.envs?.OTHER_PAYMENT_URL;
  return root ? { data: root } : { isError: true, error: {} };
}

export function usePaymentPage() {
  const { loading, start } = useLoad(loadRoot);
  useEffect(start, [start]);
  const user = useUserData();
  const referralCode = user.data?.referralCode;
  return {
    root: loading.data,
    referralCode,
    hasFailed: (loading.hasFailed && !loading.data) || (!user.isLoading && !referralCode),
    reload: () => Promise.all([loading.reload(), user.reload()]),
  };
}
