import { useGetDepositoryAccounts } from '../../domains/banks/useGetDepositoryAccounts';
import { useGetUserInstitutions } from '../../domains/banks/useGetUserInstitutions';
import { usePrimaryDebitCard } from '../../domains/banks/usePrimaryDebitCard';
import { useTax } from '../../domains/tax/useTax';
import { useUserData } from '../../domains/user/useUserData';
import { usePendingDues } from '../../domains/wallet/usePendingDues';
import { readFunds } from '../../stores/readers';
import { useObserved } from '../../stores/useObserved';

/** All that Home shows and its buttons look at. What is known already shows at once, what is new takes its place. */
export function useHome() {
  const user = useUserData();
  const dues = usePendingDues(false, 'Home');
  const accounts = useGetDepositoryAccounts();
  const banks = useGetUserInstitutions();
  const { primaryDebitCardDetails: card, primaryBankAccountDetails: cardAccount } = usePrimaryDebitCard();
  const { taxReturn } = useTax().taxCompleteData;
  const funds = useObserved(readFunds);
  const hasBanks = accounts.depositoryAccounts && banks.noOfUserInstitutions !== undefined;
  // What a sign-in has left behind is no record yet.
  const record = user.data?.userId ? user.data : undefined;
  return {
    user: record,
    funds,
    account: accounts.depositoryAccount,
    card,
    cardAccount,
    institutions: banks.getUserInstitutions,
    /** While the banks load, or when they don't, the record tells whether there is one. */
    noOfUserInstitutions: banks.noOfUserInstitutions ?? user.data?.checkingAccountsLinked ?? undefined,
    taxStatus: taxReturn?.status,
    isLoading: dues.isFundsLoading && !funds,
    /** The person has to be told: there is nothing that could be shown instead. */
    hasFailed: dues.hasFailed && !funds,
    /** The money is known, but not whose it is. */
    hasUserFailed: user.hasFailed && !record,
    /** All that the gate of a withdrawal looks at has come. */
    canAnswer: !!funds && !!record && !!hasBanks,
    /** Asks anew for whatever is missing, and tells whether all of it has come. */
    async reload(): Promise<boolean> {
      const missing = [
        ...(funds ? [] : [dues.reload()]),
        ...(record ? [] : [user.reload()]),
        ...(hasBanks ? [] : [accounts.reload(), banks.reload()]),
      ];
      return (await Promise.all(missing)).every(Boolean);
    },
  };
}

export type HomeData = ReturnType<typeof useHome>;
