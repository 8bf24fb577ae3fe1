import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffect, useRef } from 'react';
import { showToast } from '../../components/toast/showToast';
import { useGetUserInstitutions } from '../../domains/banks/useGetUserInstitutions';
import { useCreditMonitor } from '../../domains/credit/useCreditMonitor';
import { useIDPSummary } from '../../domains/protection/useIDPSummary';
import { useDosh } from '../../domains/rewards/useDosh';
import { isExplored } from '../../domains/user/isExplored';
import { useUserData } from '../../domains/user/useUserData';
import { useWaitingPress } from '../../hooks/useWaitingPress';
import { refusalIn } from '../../services/problemIn';
import { exploreCardOnPressHandler } from './exploreCardOnPressHandler';

const BUDGET = 'explore-kivo-budget';

/** Loads the data that decides which screen a card opens. The budget waits for the number of linked banks. */
export function useExploreCards() {
  useUserData();
  const { doshJWTToken } = useDosh();
  const { noOfUserInstitutions, reload } = useGetUserInstitutions();
  // Without a response there is no reason to keep users out: the feature's own screen loads the data again.
  const protectionError = refusalIn(useIDPSummary().error);
  const { error: creditError, refreshCreditMonitor } = useCreditMonitor();
  useEffect(() => void refreshCreditMonitor(), []);
  // Users may have chosen a plan or paid their dues since their credit score was refused, so it is requested again when
  // the screen comes to the front.
  const isRefused = useRef(false);
  isRefused.current = !!creditError;
  useFocusEffect(
    useCallback(() => {
      if (isRefused.current) void refreshCreditMonitor();
    }, [refreshCreditMonitor]),
  );

  const open = (cardId: string) =>
    exploreCardOnPressHandler(cardId, { doshJWTToken, noOfUserInstitutions, protectionError, creditError });

  const { press: openBudget, isWaiting } = useWaitingPress({
    isReady: noOfUserInstitutions !== undefined,
    reload,
    open: () => open(BUDGET),
    onFail: () => showToast({ type: 'error', message: 'We couldn’t load your banks. Please try again.' }),
  });
  const press = (cardId: string) => (cardId === BUDGET && isExplored('pfm') ? openBudget() : open(cardId));

  return { press, isWaiting };
}
