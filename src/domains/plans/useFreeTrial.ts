import { useEffect, useState } from 'react';
import { stores } from '../../stores/stores';
import { formatDateToMMMDD } from '../../utils/dates';
import { useGetUserInstitutions } from '../banks/useGetUserInstitutions';
import { useUserData } from '../user/useUserData';
import { isPayWallDue, type TrialFeature } from './payWallRule';

/** Whether a premium feature shows its paywall. Once that is due, it stays due while the screen exists. */
export function useFreeTrial(feature: TrialFeature) {
  const { data: user, isLoading: userLoading } = useUserData();
  const { noOfUserInstitutions, isLoading: isInstitutionLoading } = useGetUserInstitutions();
  const [end, setEnd] = useState<string>();

  useEffect(() => {
    if (end || userLoading) return;
    const { session } = stores;
    if (isPayWallDue(feature, { user, institutions: noOfUserInstitutions, session }))
      setEnd(user!.freeTrialEndDate!);
  }, [user, userLoading, noOfUserInstitutions]);

  return {
    userLoading,
    noOfUserInstitutions,
    isInstitutionLoading,
    showPayWall: !!end,
    /** For example "Mar 05". */
    freeTrialEndDate: formatDateToMMMDD(end) ?? undefined,
    freeTrialNonFormattedEndDate: end,
  };
}
