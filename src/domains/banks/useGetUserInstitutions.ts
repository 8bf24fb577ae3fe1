import { useGraphQLInFront } from '../../hooks/useGraphQL';
import { userInstitutionsQuery } from '../../operations/wallet';

/** The banks that the person linked, fresh each time the screen comes into view. Old values stay until then. */
export function useGetUserInstitutions() {
  const { data, isLoading, hasFailed, reload } = useGraphQLInFront(userInstitutionsQuery);
  const institutions = data && (data.getUserInstitutions ?? []);
  return {
    isLoading,
    hasFailed,
    reload,
    getUserInstitutions: institutions,
    inActiveOrInvalidInstitutions: institutions?.filter(
      ({ status }) => status === 'invalid' || status === 'inactive',
    ),
    noOfUserInstitutions: institutions?.filter(({ hasChecking }) => hasChecking).length,
  };
}
