import { useNavigation } from '@react-navigation/native';
import { useRef } from 'react';
import { dataOf } from '../../api/dataOf';
import { showToast } from '../../components/toast/showToast';
import { useGraphQLFetch } from '../../hooks/useGraphQLFetch';
import { getKivodriveUser } from '../../operations/drive';
import { problemIn } from '../../services/problemIn';
import { enterDrive } from './enterDrive';

/** For cards that lead to the driving program: asks the backend for the user's current step and opens its screen. */
export function useEnterDrive() {
  const fetch = useGraphQLFetch();
  const page = useNavigation();
  const isLoading = useRef(false);

  return async (flowName: string, isFromHub?: boolean): Promise<void> => {
    if (isLoading.current) return;
    isLoading.current = true;
    let hasLeft = false;
    const stopListening = page.addListener('blur', () => {
      hasLeft = true;
    });
    const result = await fetch(getKivodriveUser);
    isLoading.current = false;
    stopListening();
    // The user has opened another screen during the request, so nothing opens any more, even if they are back.
    if (hasLeft) return;
    const problem = problemIn(result);
    if (problem) showToast({ type: 'error', message: problem });
    const user = dataOf(result)?.getKivodriveUser;
    enterDrive(user?.screen, flowName, isFromHub);
  };
}
