import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useState } from 'react';
import { useGraphQLFetch } from '../../hooks/useGraphQLFetch';
import type { UserInstitution } from '../../operations/moneyAnswers';
import { userInstitutionsQuery } from '../../operations/wallet';

/** The banks that the person linked, fresh each time the screen comes into view. */
export function useGetUserInstitutions() {
  const fetch = useGraphQLFetch();
  const [isLoading, setIsLoading] = useState(true);
  const [institutions, setInstitutions] = useState<UserInstitution[]>();

  useFocusEffect(
    useCallback(() => {
      setIsLoading(true);
      fetch(userInstitutionsQuery).then((answer) => {
        setInstitutions((answer && !answer.isError && answer.data?.getUserInstitutions) || undefined);
        setIsLoading(false);
      });
    }, [fetch]),
  );

  return {
    isLoading,
    getUserInstitutions: institutions,
    inActiveOrInvalidInstitutions: institutions?.filter(
      ({ status }) => status === 'invalid' || status === 'inactive',
    ),
    noOfUserInstitutions: institutions?.filter(({ hasChecking }) => hasChecking).length,
  };
}
