import { useFocusEffect } from '@react-navigation/native';
import { reaction } from 'mobx';
import { useCallback, useEffect } from 'react';
import { AppState } from 'react-native';
import { useDosh } from '../../domains/rewards/useDosh';
import { loadUser } from '../../domains/user/renewUser';
import { sendPushToken } from '../../domains/user/sendPushToken';
import { useGetStatus } from '../../domains/user/useGetStatus';
import { onReturn } from '../../hooks/onReturn';
import { useGraphQLFetch } from '../../hooks/useGraphQLFetch';
import { useLater } from '../../hooks/useLater';
import { openRewards } from '../../platform/rewardsView';
import { useServices } from '../../services/useServices';
import { stores } from '../../stores/stores';
import { opened } from '../../telemetry/events';
import { followFunds, followIdentity } from './outsideServices';
import { reportExplored } from './reportExplored';

/**
 * Stores the token for the cashback partner's view. If a link to that view was waiting for the token, the view opens
 * now.
 */
function useCashBackLink() {
  const { doshJWTToken } = useDosh();
  useEffect(() => {
    const { session, global } = stores;
    session.setDoshJwtToken(doshJWTToken);
    if (doshJWTToken.length <= 1 || !global.deepLink?.includes('cashback')) return;
    global.setDeepLink(undefined);
    openRewards(doshJWTToken);
  }, [doshJWTToken]);
}

/** Runs once for each new Home screen, however the user got there. */
export function useHomeArrival(): void {
  useGetStatus();
  const { nav } = useServices();
  const fetch = useGraphQLFetch();
  const { later } = useLater();
  useCashBackLink();
  // When the user is back on Home, the previous flow has ended, whether it was completed or not.
  useFocusEffect(
    useCallback(() => {
      stores.global.setFlow(null);
      stores.global.setMixpanelFlow(null);
    }, []),
  );

  useEffect(() => {
    const { session, settings } = stores;
    // Sent once for each new Home screen, in addition to the event for each time it comes to the front.
    const action = '(KA) Opened Kivo Home';
    opened(action, undefined, { iterable: true });
    // Users without a lock have to set one up before they can use the app.
    if (!settings.hasLock()) session.setIsBlockedForBiometricRegistration(true);

    const stopOffering = reaction(
      () => session.OTAUpdatePayload,
      () =>
        later(() => {
          const isOffered = session.OTAUpdatePayload?.isMandatory === false;
          if (isOffered && !session.didUserIgnoreOtaUpdate) nav.push('OtaUpdatePopup');
        }),
      { fireImmediately: true },
    );
    // The user's record contains the count on the bell, so it reloads when the user returns to the app.
    const stops = [followIdentity(fetch), followFunds(), reportExplored(fetch), onReturn(loadUser)];
    const offerMessages = () => void sendPushToken(fetch).catch(() => undefined);
    if (!session.isNotificationPermissionCheckDone) offerMessages();
    const subscription = AppState.addEventListener(
      'change',
      (state) => state === 'active' && offerMessages(),
    );
    return () => {
      stopOffering();
      for (const stop of stops) stop();
      subscription.remove();
    };
  }, []);
}
