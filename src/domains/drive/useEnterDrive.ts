import { useNavigation } from '@react-navigation/native';
import { useRef } from 'react';
import { dataOf } from '../../api/dataOf';
import { showToast } from '../../components/toast/showToast';
import { useGraphQLFetch } from '../../hooks/useGraphQLFetch';
import { getKivodriveUser } from '../../operations/drive';
import { problemIn } from '../../services/problemIn';
import { enterDrive } from './enterDrive';

/** For cards that lead into the driving programme: the backend knows how far the person has come. */
export function useEnterDrive() {
  const fetch = useGraphQLFetch();
  const page = useNavigation();
  const isAsking = useRef(false);

  return async (flowName: string, isFromHub?: boolean): Promise<void> => {
    if (isAsking.current) return;
    isAsking.current = true;
    let hasLeft = false;
    const stopListening = page.addListener('blur', () => {
      hasLeft = true;
    });
    const answer = await fetch(getKivodriveUser);
    isAsking.current = false;
    stopListening();
    // Whoever went elsewhere meanwhile has thought better of it, also when they are back.
    if (hasLeft) return;
    const problem = problemIn(answer);
    if (problem) showToast({ type: 'error', message: problem });
    const user = dataOf(answer)?.getKivodriveUser;
    enterDrive(user?.screen, flowName, isFromHub);
  };
}
