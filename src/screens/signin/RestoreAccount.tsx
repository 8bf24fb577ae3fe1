import { useState } from 'react';
import { checkSuccess } from '../../api/checkSuccess';
import { dataOf } from '../../api/dataOf';
import { FeedbackState } from '../../components/result/FeedbackState';
import { showToast } from '../../components/toast/showToast';
import { LoanStatus } from '../../constants/enums';
import { navigateToWaitListFlow } from '../../domains/auth/navigateToWaitListFlow';
import { signInAndProceed } from '../../domains/auth/signInAndProceed';
import { useGetStatus } from '../../domains/user/useGetStatus';
import { useDisableBack } from '../../hooks/useDisableBack';
import { useGraphQLFetch } from '../../hooks/useGraphQLFetch';
import { useLater } from '../../hooks/useLater';
import { reactivateUserAccountMutation, userQuery } from '../../operations/user';
import { stores } from '../../stores/stores';
import { clicked } from '../../telemetry/events';

const FAILED = 'The account could not be restored. Please try again.';

export default function RestoreAccount() {
  useGetStatus();
  useDisableBack();
  const fetch = useGraphQLFetch();
  const { inFront } = useLater();
  const [isLoading, setIsLoading] = useState(false);

  /** Returns an error message if the account wasn't restored, or if the next screen couldn't be determined. */
  async function restore(): Promise<string | undefined> {
    const result = checkSuccess(
      await fetch(reactivateUserAccountMutation, { variables: { input: true } }),
      FAILED,
    );
    if (!result || result.isError) return result?.error.message ?? FAILED;
    if (!result.data?.reactivateUserAccount?.success) return FAILED;
    if (stores.session.getStatusData?.sendUsersToWaitlist) {
      const fresh = await fetch(userQuery, { isVGS: true, bypassDedup: true });
      const record = dataOf(fresh)?.getUser;
      const { userLoanStatus, checkingAccountsLinked, checkingAccountsPreLinked } = record ?? {};
      const isNew = userLoanStatus === LoanStatus.SIGN_UP && checkingAccountsLinked === 0;
      if (userLoanStatus === LoanStatus.KIVO_WAITLISTED || isNew) {
        await inFront();
        navigateToWaitListFlow({ checkingAccountsPreLinked: checkingAccountsPreLinked ?? undefined });
        return undefined;
      }
    }
    return signInAndProceed(fetch, inFront);
  }

  async function onPress() {
    const getStatusDataSendUsersToWaitList = stores.session.getStatusData?.sendUsersToWaitlist;
    clicked('(KA) Clicked Restore account', { getStatusDataSendUsersToWaitList });
    setIsLoading(true);
    const problem = await restore();
    setIsLoading(false);
    if (problem) showToast({ type: 'error', message: problem });
  }

  return (
    <FeedbackState
      showOnlySupportIcon
      imageURL="kivo-app/images/restore-account.png"
      imageSize={{ width: 178, height: 201, marginBottom: 30 }}
      title="Restore account"
      info="You’ve requested to deactivate your account. However, you can restore your account within 30 days."
      buttonLabel="Restore account"
      isLoading={isLoading}
      onButtonPress={onPress}
    />
  );
}
