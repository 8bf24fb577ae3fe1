import { useGraphQLInFront } from '../../hooks/useGraphQL';
import type { UserInstitution } from '../../operations/bankResponses';
import { userInstitutionsQuery } from '../../operations/banks';

/** The bank's connection has ended, so the user has to sign in to the bank again. */
export const isLost = ({ status }: UserInstitution): boolean => status === 'invalid' || status === 'inactive';

/**
 * The banks that the user has linked. They reload when the screen comes to the front, and the old ones stay until then.
 */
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
