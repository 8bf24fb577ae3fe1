import { useState } from 'react';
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
import { reactivateUserAccountMutation, userQuery } from '../../operations/shared';
import { stores } from '../../stores/stores';
import { clicked } from '../../telemetry/events';

const FAILED = 'The account could not be restored. Please try again.';

export default function RestoreAccount() {
  useGetStatus();
  useDisableBack();
  const fetch = useGraphQLFetch();
  const { inFront } = useLater();
  const [isLoading, setIsLoading] = useState(false);

  /** Gives the message to show when the account isn't back, or nobody knows where to go on. */
  async function restore(): Promise<string | undefined> {
    const answer = await fetch(reactivateUserAccountMutation, { variables: { input: true } });
    if (!answer || answer.isError) return answer?.error.message ?? FAILED;
    if (!answer.data?.reactivateUserAccount?.success) return FAILED;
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
