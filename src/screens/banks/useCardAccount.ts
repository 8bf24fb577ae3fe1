import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useRef, useState } from 'react';
import { ProcessFlow } from '../../constants/enums';
import { nameOfAccount } from '../../domains/banks/names';
import type { DepositoryAccount } from '../../domains/banks/useGetDepositoryAccounts';
import { useGraphQL } from '../../hooks/useGraphQL';
import { getDepositoryAccountsQuery, getPrimaryBankAccount } from '../../operations/banks';
import { stores } from '../../stores/stores';

const subscriptionFlows: (ProcessFlow | null)[] = [
  ProcessFlow.BRELLA,
  ProcessFlow.DIRECT_SUBSCRIBE,
  ProcessFlow.BRELLA_WITH_ULS_3,
  ProcessFlow.NEW_BANK_ACCOUNT_ONBOARDING,
];

/**
 * The bank account that a new card belongs to: the one that the user has chosen, or else the primary account for a
 * subscription and the first account for anything else.
 */
export function useCardAccount() {
  const [isSubscribing] = useState(() => subscriptionFlows.includes(stores.global.flow));
  const primary = useGraphQL(getPrimaryBankAccount);
  const depository = useGraphQL(getDepositoryAccountsQuery);
  const [chosen, choose] = useState<DepositoryAccount>();

  const accounts = depository.data?.getDepositoryAccounts ?? [];
  const primaryAccount = isSubscribing ? primary.data?.getPrimaryBankAccount : undefined;
  const isWaiting = depository.isLoading || (isSubscribing && primary.isLoading);
  const account = chosen ?? primaryAccount ?? (isWaiting ? undefined : accounts[0]);
  const reload = () => Promise.all([primary.reload(), depository.reload()]);

  // A user without an account may have linked one on another screen.
  const onReturn = useRef(() => {});
  onReturn.current = () => {
    if (!isWaiting && !account) void reload();
  };
  useFocusEffect(useCallback(() => onReturn.current(), []));
  return {
    isSubscribing,
    accounts,
    account,
    name: account ? nameOfAccount(account) : '',
    choose,
    isLoading: isWaiting && !account,
    hasFailed: !account && (depository.hasFailed || (isSubscribing && primary.hasFailed)),
    /** A subscription requires the primary account, and it couldn't be loaded. */
    isPrimaryMissing: isSubscribing && primary.hasFailed && !primary.data,
    reload,
  };
}
