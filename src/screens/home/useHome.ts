import { useGetDepositoryAccounts } from '../../domains/banks/useGetDepositoryAccounts';
import { useGetUserInstitutions } from '../../domains/banks/useGetUserInstitutions';
import { usePrimaryDebitCard } from '../../domains/banks/usePrimaryDebitCard';
import { useTax } from '../../domains/tax/useTax';
import { useUserData } from '../../domains/user/useUserData';
import { usePendingDues } from '../../domains/wallet/usePendingDues';
import { readFunds } from '../../stores/readers';
import { useObserved } from '../../stores/useObserved';

/** The data for Home. Stored data is shown at once, and replaced when newer data has loaded. */
export function useHome() {
  const user = useUserData();
  const dues = usePendingDues(false, 'Home');
  const accounts = useGetDepositoryAccounts();
  const banks = useGetUserInstitutions();
  const { primaryDebitCardDetails: card, primaryBankAccountDetails: cardAccount } = usePrimaryDebitCard();
  const { taxReturn } = useTax().taxCompleteData;
  const funds = useObserved(readFunds);
  const hasBanks = accounts.depositoryAccounts && banks.noOfUserInstitutions !== undefined;
  // Right after a sign-in the stored record is incomplete: it has no user ID yet.
  const record = user.data?.userId ? user.data : undefined;
  return {
    user: record,
    funds,
    account: accounts.depositoryAccount,
    card,
    cardAccount,
    institutions: banks.getUserInstitutions,
    /** Until the banks have loaded, or if they fail to load, the user's record tells whether there are any. */
    noOfUserInstitutions: banks.noOfUserInstitutions ?? user.data?.checkingAccountsLinked ?? undefined,
    taxStatus: taxReturn?.status,
    isLoading: dues.isFundsLoading && !funds,
    /** The funds failed to load, and there are no stored ones to show. */
    hasFailed: dues.hasFailed && !funds,
    /** The user's record failed to load, and there is no stored one. */
    hasUserFailed: user.hasFailed && !record,
    /** All data that `withdrawGate` needs has loaded. */
    isWithdrawReady: !!funds && !!record && !!hasBanks,
    /** Reloads everything that is missing. Resolves with whether all of it has loaded. */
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
