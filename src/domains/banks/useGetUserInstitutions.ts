import { useGraphQLInFront } from '../../hooks/useGraphQL';
import type { UserInstitution } from '../../operations/moneyAnswers';
import { userInstitutionsQuery } from '../../operations/wallet';

/** The bank no longer lets us in. */
export const isLost = ({ status }: UserInstitution): boolean => status === 'invalid' || status === 'inactive';

/** The banks that the person linked, fresh each time the screen comes into view. Old values stay until then. */
export function useGetUserInstitutions() {
  const { data, isLoading, hasFailed, reload } = useGraphQLInFront(userInstitutionsQuery);
  const institutions = data && (data.getUserInstitutions ?? []);
  return {
    isLoading,
    hasFailed,
    reload,
    getUserInstitutions: institutions,
    inActiveOrInvalidInstitutions: institutions?.filter(isLost),
    noOfUserInstitutions: institutions?.filter(({ hasChecking }) => hasChecking).length,
  };
}
